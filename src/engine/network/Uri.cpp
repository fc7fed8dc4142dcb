#include "engine/network/Uri.h"

#include "engine/base/Texts.h"

#include <algorithm>

namespace engine {

std::string Uri::text() const {
    return scheme + "://" + host + ":" + std::to_string(port) + path;
}

std::optional<Uri> Uri::parse(std::string_view text) {
    const size_t afterScheme = text.find("://");
    if (afterScheme == 0 || afterScheme == text.npos || text.size() > 300) return {};
    Uri uri;
    uri.scheme = text.substr(0, afterScheme);
    text.remove_prefix(afterScheme + 3);
    const size_t slash = std::min(text.find('/'), text.size());
    uri.path = text.substr(slash);
    text = text.substr(0, slash);
    const size_t colon = text.rfind(':');
    if (colon == 0 || colon == text.npos) return {};
    uri.host = text.substr(0, colon);
    const std::optional<uint16_t> port = parseNumber<uint16_t>(text.substr(colon + 1));
    const auto isPlain = [](char c) { return c > ' ' && c < 127; };
    if (!port || *port == 0 || !std::all_of(uri.host.begin(), uri.host.end(), isPlain)) return {};
    uri.port = *port;
    return uri;
}

}  // namespace engine
