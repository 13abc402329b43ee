/*
 * Builds the least that an interface test needs: a canvas, and coloured boxes inside any
 * component's object. Both helpers return references to components that belong to the scene, so
 * callers do not own them.
 */
#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"

// Small interfaces for tests, made by hand.
namespace Engine {

inline Canvas& MakeCanvas(std::string inName = "Canvas")
{
    GameObject& template_ = GameObject::CreateTemplate(std::move(inName));
    template_.AddComponent<Canvas>();
    GameObject& canvas = Clone(template_);
    DestroyNow(&template_);
    return *canvas.GetComponent<Canvas>();
}

// A coloured rectangle, its centre so far from the parent's.
inline Image& MakeBox(std::string inName, Component& inParent, Rect inPlace, Color inColor = Color::WHITE)
{
    GameObject& object = GameObject::Create(std::move(inName), &inParent.GetGameObject());
    RectTransform& rect = object.GetRectTransform();
    // An empty Rect gives a box without size, for tests where a layout decides it.
    rect.SetSizeDelta(inPlace.Size());
    rect.SetAnchoredPosition({inPlace.x, inPlace.y});
    Image& image = object.AddComponent<Image>();
    image.SetColor(inColor);
    return image;
}

}
