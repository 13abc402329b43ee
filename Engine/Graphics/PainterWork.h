#pragma once

#include "Engine/Graphics/ChangedAreas.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Graphics/Program.h"

namespace Engine {

class FrameBuffer;

// Collects vertices and batches, and hands them to the device when it must. For this folder only.
struct Painter::Work {
    // How a batch is drawn. Things that differ in it can't share one.
    struct State {
        Material* material = nullptr;
        Blend blend = Blend::Normal;
        Program::Variant variant = Program::Variant::Whole;
        uint16_t view = 0;
        uint8_t maskDepth = 0;
        bool isMaskShape = false;
        bool isMaskShown = false;
        bool isCopy = false; // replaces what was there
        bool operator==(const State&) const = default;
    };
    struct GlyphStyle {
        float edge = 0;
        float softness = 0;
    };

    Work();
    ~Work();

    void Begin(const FrameBuffer& inTarget, const Matrix& inWorldToClip);
    void End();
    void EndAll(); // whatever was left open
    void SetView(const Matrix& inWorldToClip);
    void Clear(Color inColor);
    void Filter(Material& inMaterial);
    void Add(std::span<const PaintVertex> inCorners, const Texture* inTexture, GlyphStyle inGlyph);
    void PushClip(const Rect& inRect);
    void PopClip();
    void BeginMask(bool inIsShown);
    void EndMask();
    void PopMask();
    float PixelsPerUnit() const;

    struct Plane {
        Vec3 normal;
        float distance;
        float Above(Vec3 p) const { return normal.x * p.x + normal.y * p.y + normal.z * p.z - distance; }
    };
    // What the calls of the painter's user have set.
    struct Settings {
        Matrix toWorld;
        State state;
        bool isAdded = false;
        std::vector<Plane> clips; // four for each rectangle
    };

    Settings settings;
    Counts counts;

private:
    struct Vertex {
        Vec3 position;
        Vec2 uv;
        std::array<uint8_t, 4> color;
        std::array<uint16_t, 4> style; // picture, glyph edge, glyph softness, and 0 so that no gap differs
        bool operator==(const Vertex&) const = default;
    };
    struct Batch {
        State state;
        Ref<Material> material;
        std::array<uint32_t, Program::MAX_PICTURES> pictures {};
        size_t pictureCount = 0;
        uint32_t firstIndex = 0;
        uint32_t firstVertex = 0;
        PixelArea place;                            // all pixels that it may touch
        uint32_t clearedMask = 0;                   // not a drawing: these bits of the mask go
        std::optional<Color> cleared;               // nor is this: the whole target gets one colour
        std::vector<std::array<float, 16>> numbers; // the material as it was then
        std::vector<uint32_t> textures;
        uint64_t look = 0; // a hash of all that its shapes share
    };
    // What goes to the device at once.
    struct Sheet {
        std::vector<Vertex> vertices;
        std::vector<uint16_t> indices;
        std::vector<Batch> batches;
        std::vector<Matrix> views;
        std::vector<PaintedShape> shapes; // all of it once more, to compare it with the next
    };
    struct Target {
        const FrameBuffer* buffer;
        Matrix view;
        Settings before; // of the target below
        bool hasMasks = false;
    };

    Program::Variant sparePixels(const Texture* inTexture);
    void dropHidden();
    Batch& batchFor(const State& inState, uint32_t inPicture, size_t inCorners, const PixelArea& inPlace,
                    uint16_t& outSlot);
    void keepMaterial(Batch& outBatch) const;
    bool clip(std::vector<Vertex>& ioCorners);
    void findPixels();
    PixelArea wholeTarget() const;
    PixelArea placeOnTarget() const;
    std::vector<PixelArea> areasToDraw() const;
    void beginSheet();
    void flush();
    void flushTo(const std::vector<PixelArea>& inAreas);
    void draw(const Batch& inBatch, uint32_t inEndIndex);
    void setBlending(const State& inState);
    void setMasking(const State& inState);
    void setMaterial(const Batch& inBatch, const Program& inProgram);

    Sheet m_sheet;
    int m_flushes = 0;                      // since the outermost Begin
    std::vector<PaintedShape> m_shown;      // the last sheet that went to the device,
    const FrameBuffer* m_shownOn = nullptr; // its target, if the sheet was all of the picture,
    int64_t m_changesShown = 0;             // and GraphicsDevice::PictureChanges then
    std::vector<Target> m_targets;
    std::vector<Vertex> m_corners;
    std::vector<Vertex> m_clipped;
    std::vector<Vec3> m_pixels;          // where the corners lie on the target
    std::unique_ptr<FrameBuffer> m_copy; // of the target, for filters
    uint32_t m_white = 0;
    uint32_t m_vertexBuffer = 0;
    uint32_t m_indexBuffer = 0;
    uint32_t m_layout = 0;
};

}
