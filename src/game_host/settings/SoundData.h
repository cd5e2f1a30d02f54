#pragma once

#include "records/ParsedData.h"

#include <string>

namespace game_host {

/// A sound of the application's, by the name of its file in `sounds/`.
struct SoundData : records::ParsedData {
    std::string Id;
    std::string FileName; ///< without extension; a path isn't taken
    std::string Format; ///< the extension
    float Volume = 0;

    BOOST_DESCRIBE_CLASS(SoundData, (ParsedData), (Id, FileName, Format, Volume), (), ())
};

} // namespace game_host
