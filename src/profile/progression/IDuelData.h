#pragma once

struct Suit;

namespace Duel {

// What a mode page has chosen for a duel, as far as the match need not know the mode. Each mode has a record
// of its own behind it; the round's preparation takes the rest from there.
class IDuelData {
public:
    virtual ~IDuelData() = default;

    virtual bool IsResumeArchive() const { return false; }  // an interrupted chapter run goes on
    virtual int getPlayer1Weapon() const { return 0; }      // 0: not chosen
    virtual int getPlayer2Weapon() const { return 0; }
    // The record's own suits, to be changed in place; nothing where the mode draws one.
    virtual Suit* getPlayer1Suit() = 0;
    virtual Suit* getPlayer2Suit() { return nullptr; }

protected:
    IDuelData() = default;
    IDuelData(const IDuelData&) = default;
    IDuelData& operator=(const IDuelData&) = default;
};

}  // namespace Duel
