#pragma once

namespace Morvek {

// Replies and records write it as a number.
enum class PartyStatusType { Unreleased, Waiting, InConquest, InQuest };

}
