#pragma once
#include "engine/prelude.h"

#include <optional>

// Pays out the codes that players type in. A code is a row of the redeem table, or one made for a single
// player: "player,code,..." encrypted. Each row pays a few times, each typed text once.
class RedeemManager {
public:
    static RedeemManager& GetInstance() { return the<RedeemManager>(); }

    bool RedeemCDK(const std::string& redeemCode);  // else a notice tells why nothing came of it
    std::string GetEventStr() const;                // "CODE_2,OTHER_1,", for reports; "0" without any

private:
    std::optional<std::string> codeOf(const std::string& typed) const;
};
