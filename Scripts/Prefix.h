#pragma once

// What nearly every file of the game includes and hardly anybody changes, precompiled once. A change to any of these
// rebuilds the whole game.
#include "Engine/Prefix.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Maybe.h"
#include "Engine/Core/OrderedMap.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Strings.h"
#include "Engine/Core/Time.h"
#include "Engine/Core/Type.h"
#include "Engine/Data/DateTime.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
