#pragma once

namespace engine {

enum class HostSystem { Windows, MacOS, IPhone, Android, Linux, Other };
enum class ProcessArchitecture { X86, X64, Arm, Arm64, Other };

HostSystem ThisSystem();
ProcessArchitecture ThisArchitecture();

/// The number by which makers of native libraries tell platforms apart: four of Windows from 0, 4 OSX, 5 iOS, four of
/// Android from 6, four of Linux from 10. Throws std::runtime_error for what they don't support.
int PlatformCode(HostSystem system, ProcessArchitecture architecture);

} // namespace engine
