#pragma once
#include "common/players/Thumbs.h"

#include <functional>

// What comes up on every evening that is played with touches: adverts, videos, questions, fights, and the way
// home. `page` hears the name of each page when it stands. Whatever leads into a dead end throws.
//
// An evening is about pages, and must get through them however its fights go. So a round that is not over in
// time is decided by a referee, and what only some rounds bring, like the daily task's reward, is taken when
// it comes.
class Evening {
public:
    using Page = std::function<void(const std::string&)>;

    Evening(App& app, Page page) : Evening(Thumbs(app), std::move(page), 40) {}
    Evening(Thumbs thumbs, Page page, float roundLimit)  // seconds until the referee steps in
        : _thumbs(std::move(thumbs)), _page(std::move(page)), _roundLimit(roundLimit) {}

    static void knockOut(bool isWon);  // the referee's word, for or against the first fighter

    void show(const std::string& page);  // as soon as its pieces have come to rest

protected:
    static constexpr float popped = 0.7f;  // seconds until they have
    static inline const std::string home = "Canvas/HomePage/safe/", views = "Canvas/MidUI/",
                                    toast = "Canvas/ToastUI/", roundEnd = "Canvas/Center/EndMessage",
                                    goOn = roundEnd + "/page/continue",
                                    takeListed = views + "LevelPassRewardView/panel/take";

    static bool isThere(const std::string& path);
    static const Object* firstUsable(const std::string& list, const std::string& button);  // of its cards
    void go(const std::string& button);     // to another page; an advert may come first
    void claim(const std::string& button);  // the same with two taps, for whatever pays or costs
    void watchVideo(const std::string& button);
    void tapIfThere(const std::string& page, const std::string& button);  // what opens only now and then
    void pick(const std::string& menu, size_t option, const std::string& page);

    void awaitFight();
    void fightRound(int attempt = 0);  // from his third attempt at something he is given the round
    void loseRound();
    void playRound(bool isLost);  // one or the other
    void leaveResult();
    void leaveMatch();
    void awaitHome();
    void closePass();  // it opens by itself once in a run

    Thumbs _thumbs;
    Page _page;

private:
    void closeAdvert();
    void decideRound(bool isWon);

    float _roundLimit;
};
