#pragma once

// The tests are built in build/PRESET/ of the project.
inline std::filesystem::path BuildFolder() { return std::filesystem::read_symlink("/proc/self/exe").parent_path(); }
inline std::filesystem::path ProjectFolder() { return BuildFolder().parent_path().parent_path(); }
