#pragma once

#include <boost/describe.hpp>

namespace widgets {

/// Keys that widgets handle.
enum class Key { Back, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, SelectAll, Copy, Cut, Paste };
BOOST_DESCRIBE_ENUM(Key, Back, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, SelectAll, Copy, Cut,
                    Paste)

} // namespace widgets
