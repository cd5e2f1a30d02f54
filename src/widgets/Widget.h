#pragma once

#include "engine/core/Event.h"
#include "engine/render/Material.h"
#include "widgets/Area.h"
#include "widgets/drawing/Geometry.h"

#include <array>

namespace widgets {

enum class Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };
BOOST_DESCRIBE_ENUM(Pivot, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

enum class KeepAspect { Free, FromWidth, FromHeight };
BOOST_DESCRIBE_ENUM(KeepAspect, Free, FromWidth, FromHeight)

/// A rectangle that can be drawn, touched and laid out. Base of labels and images; by itself it is invisible.
///
/// Fields can be changed at any time and take effect in the next frame. Several widgets on one object share its
/// rectangle and the first widget's pivot, so an image with a label needs only one object.
class Widget : public Area {
public:
    engine::Color color{1};
    /// Drawing order within the panel. Widgets with a higher depth are drawn on top. Widgets with the same depth are
    /// drawn in scene order.
    int depth = 0;
    Pivot pivot = Pivot::Center;
    KeepAspect keepAspect = KeepAspect::Free;
    float aspectRatio = 1; ///< width / height
    engine::MaterialRef material; ///< sets the blending; images without a sprite or texture show the material's texture
    glm::vec4 drawRegion{0, 0, 1, 1}; ///< part of the rectangle to draw into, as fractions: left, bottom, right, top

    bool collider = false; ///< if true, receives touches, which then don't reach the widgets beneath
    bool autoResizeCollider = true;
    glm::vec2 colliderCenter{0}, colliderSize{0};

    engine::Event<> onSizeChanged;
    /// Called after an image or a label has rebuilt its geometry, with the widget, the index of its first vertex and
    /// the geometry.
    engine::Callback<Widget&, size_t, Geometry&> onPostFill;

    /// Lets the object receive touches: turns on the collider of its first widget, and returns that widget. If the
    /// object has no widget, adds one.
    static Widget& MakeTouchable(engine::Object& object);

    int Width() const;
    int Height() const;
    void SetWidth(int width) { SetSize(width, Height()); }
    void SetHeight(int height) { SetSize(Width(), height); }
    void SetSize(int width, int height); ///< the size is at least MinWidth() x MinHeight()
    virtual int MinWidth() const { return 2; }
    virtual int MinHeight() const { return 2; }
    /// Rounds the position to whole layout units and resets the scale to 1.
    virtual void MakePixelPerfect();

    float Alpha() const { return color.a; }
    void SetAlpha(float alpha) { color.a = alpha; }
    /// Returns `color.a`, multiplied by the alphas of all widgets and panels that contain this widget.
    float FinalAlpha() const;

    glm::vec2 PivotOffset() const override; ///< position of the pivot in the rectangle, 0..1 from the lower left
    engine::Rect LocalRect() override;
    glm::vec2 LocalSize() { return LocalRect().Size(); }
    glm::vec2 LocalCenter() { return (LocalRect().min + LocalRect().max) * 0.5f; }
    std::array<glm::vec2, 4> LocalCorners(); ///< corners in clockwise order, starting at the lower left
    std::array<glm::vec3, 4> WorldCorners();
    void FitCollider(); ///< sets the collider to the current rectangle
    engine::Rect ColliderRect();

    void MarkChanged() { changed = true; } ///< rebuilds the geometry in the next frame, even if no field has changed

    // Drawing functions. Derived widgets override the virtual ones.

    virtual void OnFill(Geometry&) {}
    virtual std::shared_ptr<engine::Texture> GetTexture() { return nullptr; }
    /// Returns whether the texture's colours are already multiplied by their alpha.
    virtual bool IsPremultiplied() const { return material && material->premultipliedAlpha; }
    engine::Blending GetBlending() const { return {IsPremultiplied(), material && material->IsAdditive()}; }
    /// Rebuilds the geometry if anything has changed. Returns true if the geometry was rebuilt. `inherited` is the
    /// product of the alphas of all widgets and panels that contain this widget.
    bool Refresh(float inherited);
    const Geometry& GetGeometry() const { return geometry; }

protected:
    /// Override to detect changes to a derived widget's own fields.
    virtual bool HasAppearanceChanged() { return false; }
    virtual void BeforeRefresh() {} ///< called in each frame, before HasAppearanceChanged()
    static int RoundUpToEven(int value) { return value + (value & 1); }
    void Place(std::optional<EdgePositions> horizontal, std::optional<EdgePositions> vertical) override;
    void ApplyAspect();
    Widget& FirstWidgetOfObject() const; ///< its pivot applies to all widgets of the object
    float DrawnAlpha() const { return color.a * drawnState.inherited; } ///< the final alpha; only valid in OnFill()
    /// Returns the colour, multiplied by its alpha if the texture has premultiplied colours.
    engine::Color PremultiplyIfNeeded(engine::Color shade) const {
        return IsPremultiplied() ? engine::Color(glm::vec3(shade) * shade.a, shade.a) : shade;
    }

private:
    struct DrawnState {
        engine::Color color{-1};
        float inherited = -1;
        glm::vec2 size{0};
        Pivot pivot = Pivot::Center;
        glm::vec4 drawRegion{0};
        engine::MaterialRef material;
        engine::Blending blending;
        bool operator==(const DrawnState&) const = default;
    };

    Geometry geometry;
    DrawnState drawnState;
    bool changed = true;
    mutable engine::Ref<Widget> firstWidgetOfObject;

    BOOST_DESCRIBE_CLASS(Widget, (Area),
                         (color, depth, pivot, keepAspect, aspectRatio, material, drawRegion, collider,
                          autoResizeCollider, colliderCenter, colliderSize, onSizeChanged),
                         (), ())
};

} // namespace widgets
