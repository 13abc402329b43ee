#pragma once

namespace Morvek {

// The folder of pictures in this platform's format. All platforms read the same ones.
struct TextureFormatHelper {
    static constexpr std::string_view GetSupportTexture() { return "/def"; }
};

}
