#pragma once

namespace Morvek {

enum class BundleState {
    Current, // of the running scene
    Old,     // of the previous one, until it is known what the new one needs
    AlwaysLoad,
};

}
