#pragma once

#include "Engine/Streams/Stream.h"

namespace Engine {

// A stream that has completed without a value, for whoever has nothing to tell.
template<class T = Unit>
Observable<T> EndedStream()
{
    const Subject<T> subject; // const, or returning it would move its core away from under its destructor
    return subject;
}

}
