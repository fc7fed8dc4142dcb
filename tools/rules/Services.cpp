#include "common/assets/AssetRule.h"
#include "platform/services/Publisher.h"

namespace {

const AssetRule addresses("Settings/services.json", [](const AssetFile& file) {
    const Publisher& publisher = the<Publisher>();
    std::vector<std::string> addresses{publisher.notice, publisher.config};
    for (const std::string& ofClub : {publisher.clubInvite, publisher.clubChannel})
        if (!ofClub.empty()) addresses.push_back(ofClub);
    for (const std::string& address : addresses)
        if (!address.starts_with("https://"))
            logError("{}: \"{}\" must begin with https://", file.file, address);
});

}  // namespace
