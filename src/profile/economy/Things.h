#pragma once
#include "profile/common/contains.h"
#include "profile/config/UnlockItemSource.h"

#include <algorithm>
#include <initializer_list>
#include <vector>

// What the rules for weapons and for skins ask about their tables. A thing's id is its row; row 0 stands for
// a random one and is no thing. Stored lists may name things of another version of the game, which has more
// of them: those stay stored, but here nobody owns them, draws them or sees them.
class Things {
public:
    using Ids = std::vector<int>;

    template <class Row> explicit Things(const std::vector<Row>& rows) {
        for (const Row& row : rows)
            _rows.push_back({row.index, std::max(row.vTimes, 0), row.source, row.isWifi, row.isDisable});
    }

    bool has(int id) const { return id > 0 && id < count(); }
    int count() const { return static_cast<int>(_rows.size()); }  // rows, with the first one
    // To be drawn, offered and listed.
    bool isUsable(int id) const { return has(id) && !_rows[id].isDisable; }
    bool isWifi(int id) const { return has(id) && _rows[id].isWifi; }
    int videos(int id) const { return has(id) ? _rows[id].vTimes : 0; }  // what it costs at first

    Ids all(std::initializer_list<UnlockItemSource> sources) const;     // disabled ones too
    Ids usable(std::initializer_list<UnlockItemSource> sources) const;  // any, if there are no sources
    void dropUnusable(Ids& ids) const;
    Ids asPlayersSeeThem(Ids ids) const;  // which is another order than that of the table

private:
    struct Row {
        int index, vTimes;
        UnlockItemSource source;
        bool isWifi, isDisable;
    };
    std::vector<Row> _rows;
};
