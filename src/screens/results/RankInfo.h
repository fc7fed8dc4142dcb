#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

#include <vector>

class RankUpperLayer;
class TierBadge;

// Where the player stands in ranked play: division, stars, points, and how far it is to the next ones. On the
// page at the end of a series the points run from what they were to what they are now, and whoever has risen
// to another division is celebrated.
class RankInfo : public Component {
public:
    enum class RankShowPage { MainScene, WinPage, FailPage };

    void describe(Fields& f) override;
    void firstRun() override;
    void frame() override;
    void destroyed() override;

    void refresh(int rank, int rankPoint);     // of the division table
    void updateInfo(int rank, int rankPoint);  // lets the points run there
    static int starsOf(int rank);              // 1 to 5
    static void showStars(const std::vector<Ref<Object>>& stars, int count);

private:
    enum class RankUpdateType { None, Up, Down };
    void setPass(int point);
    void setRankNext(int rank, int point);
    void setProcessBar(int rank, int point);
    void showRankUpperLayer();
    bool isAtTop(int point) const;
    int passing(int point) const;

    std::vector<Ref<Object>> stars;
    Ref<TierBadge> rankIcon;
    Ref<Image> rankBar;
    Ref<Text> rankName, rankCurr, rankNext, rankPass;
    RankShowPage _showPage = RankShowPage::MainScene;
    float animateSec = 10;

    int rank = 0, rankPoint = 0;          // where it starts from
    int nextRank = 0, nextRankPoint = 0;  // where it leads
    float currRankPoint = 0, perPointAdd = 0;
    RankUpdateType updateType = RankUpdateType::None;
    bool isRunAnimate = false;
    Ref<RankUpperLayer> _celebration;  // ends with the page, or it would cover the next round
};

template <> struct engine::EnumNames<RankInfo::RankShowPage> {
    using Page = RankInfo::RankShowPage;
    static constexpr std::pair<const char*, Page> all[] = {
        {"home", Page::MainScene}, {"won", Page::WinPage}, {"lost", Page::FailPage}};
};
