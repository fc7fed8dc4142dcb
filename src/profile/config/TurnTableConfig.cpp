#include "profile/config/TurnTableConfig.h"

#include "profile/config/Rows.h"

const TurnTable::TurnTableDataConfig* TurnTableConfig::GetTurnTableDataConfig(int id) const {
    return rowWith(turnTableDataConfigs, &TurnTable::TurnTableDataConfig::turnTableID, id);
}
