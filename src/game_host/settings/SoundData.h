#pragma once

#include "records/ParsedData.h"

#include <string>

namespace game_host {

/// A sound file in the application's folder `sounds/`.
struct SoundData : records::ParsedData {
    std::string Id;
    std::string FileName; ///< file name without folder or extension
    std::string Format; ///< file extension
    float Volume = 0;

    BOOST_DESCRIBE_CLASS(SoundData, (ParsedData), (Id, FileName, Format, Volume), (), ())
};

} // namespace game_host
