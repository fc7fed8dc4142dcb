#include "common/assets/AssetRule.h"
#include "platform/services/Publisher.h"

namespace {

const AssetRule addresses("Settings/services.json", [](const AssetFile& file) {
    const Publisher& publisher = the<Publisher>();
    for (const std::string& address :
         {publisher.notice, publisher.config, publisher.clubInvite, publisher.clubChannel})
        if (!address.starts_with("https://"))
            logError("{}: \"{}\" must begin with https://", file.file, address);
});

}  // namespace
