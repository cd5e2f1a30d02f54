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

/// A rectangle that can be seen, touched and laid out: the base of labels and images, and by itself an empty frame.
///
/// Fields may be written at any time; the next picture shows it. Several widgets on one object share its rectangle,
/// whose pivot and sides are those of the first: an image with a label on it needs only one object.
class Widget : public Area {
public:
    engine::Color color{1};
    int depth = 0; ///< within its panel; equal ones are drawn in the scene's order
    Pivot pivot = Pivot::Center;
    KeepAspect keepAspect = KeepAspect::Free;
    float aspectRatio = 1; ///< width by height
    engine::MaterialRef material; ///< how it meets what lies beneath; an image may take its picture from it
    glm::vec4 drawRegion{0, 0, 1, 1}; ///< the part of the rectangle that is drawn into: left, bottom, right, top

    bool collider = false; ///< it can be touched, and nothing beneath it
    bool autoResizeCollider = true;
    glm::vec2 colliderCenter{0}, colliderSize{0};

    engine::Event<> onSizeChanged;
    /// After each fill: the widget, its first vertex, and all of them.
    engine::Callback<Widget&, size_t, Geometry&> onPostFill;

    /// The object's first widget, or a new one, with its collider on.
    static Widget& MakeTouchable(engine::Object& object);

    int Width() const;
    int Height() const;
    void SetWidth(int width) { SetSize(width, Height()); }
    void SetHeight(int height) { SetSize(Width(), height); }
    void SetSize(int width, int height); ///< at least the smallest size
    virtual int MinWidth() const { return 2; }
    virtual int MinHeight() const { return 2; }
    /// Full, at whole units, unscaled.
    virtual void MakePixelPerfect();

    float Alpha() const { return color.a; }
    void SetAlpha(float alpha) { color.a = alpha; }
    float FinalAlpha() const; ///< with that of all widgets and panels above

    glm::vec2 PivotOffset() const override; ///< from the lower left corner, 0..1
    engine::Rect LocalRect() override;
    glm::vec2 LocalSize() { return LocalRect().Size(); }
    glm::vec2 LocalCenter() { return (LocalRect().min + LocalRect().max) * 0.5f; }
    std::array<glm::vec2, 4> LocalCorners(); ///< from the lower left one, clockwise
    std::array<glm::vec3, 4> WorldCorners();
    void FitCollider(); ///< to the rectangle as it is now
    engine::Rect ColliderRect();

    void MarkChanged() { changed = true; } ///< fill again, whether something looks different or not

    // For what is drawn: derived widgets say what they look like.

    virtual void OnFill(Geometry&) {}
    virtual std::shared_ptr<engine::Texture> GetTexture() { return nullptr; }
    /// Its picture's colours are multiplied by their alpha already.
    virtual bool IsPremultiplied() const { return material && material->premultipliedAlpha; }
    engine::Blending GetBlending() const { return {IsPremultiplied(), material && material->IsAdditive()}; }
    /// Fills the geometry anew when something changed since. `inherited` is the alpha of all above.
    bool Refresh(float inherited);
    const Geometry& GetGeometry() const { return geometry; }

protected:
    virtual bool LooksChanged() { return false; } ///< what derived widgets add to the comparison
    virtual void BeforeFill() {} ///< once a frame, ahead of the comparison
    void Place(std::optional<Span> across, std::optional<Span> upright) override;
    void ApplyAspect();
    Widget& First() const; ///< the one that rules the shared rectangle
    float DrawnAlpha() const { return color.a * filled.inherited; } ///< the final alpha, within OnFill
    /// A colour as the widget's picture needs it.
    engine::Color Multiplied(engine::Color shade) const {
        return IsPremultiplied() ? engine::Color(glm::vec3(shade) * shade.a, shade.a) : shade;
    }

private:
    struct Look {
        engine::Color color{-1};
        float inherited = -1;
        glm::vec2 size{0};
        Pivot pivot = Pivot::Center;
        glm::vec4 drawRegion{0};
        engine::MaterialRef material;
        engine::Blending blending;
        bool operator==(const Look&) const = default;
    };

    Geometry geometry;
    Look filled;
    bool changed = true;
    mutable engine::Ref<Widget> first;

    BOOST_DESCRIBE_CLASS(Widget, (Area),
                         (color, depth, pivot, keepAspect, aspectRatio, material, drawRegion, collider,
                          autoResizeCollider, colliderCenter, colliderSize, onSizeChanged),
                         (), ())
};

} // namespace widgets
