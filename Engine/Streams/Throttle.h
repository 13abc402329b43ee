#pragma once

#include "Engine/Streams/Stream.h"

namespace Engine {

using ValueCopier = std::shared_ptr<const void> (*)(const void* inValue);
Shared<StreamCore> ThrottleStream(Shared<StreamCore> inSource, double inSeconds, ValueCopier inCopy);

// Passes a value on once so much game time has gone by without a newer one; the last one at once when the stream
// completes. A value that still waits when its subscription ends is dropped.
template<class T>
Observable<T> Throttle(const Observable<T>& inStream, double inSeconds)
{
    struct Source : Observable<T> {
        using Observable<T>::m_core;
    };
    const ValueCopier copy = [](const void* value) -> std::shared_ptr<const void> {
        return std::make_shared<T>(*static_cast<const T*>(value));
    };
    return Observable<T>(ThrottleStream(Source {inStream}.m_core, inSeconds, copy));
}

}
