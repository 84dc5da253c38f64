#pragma once
#include "engine/ui/widget.h"

namespace Engine {

// Keeps something in shape by what lies in it. All layouts run before drawing, or at once when asked.
class Layout : public Widget {
public:
    CLASS(Layout, Widget)

    virtual void FitSize() {}  // of its own object, from the inside out
    virtual void Arrange() {}  // its children, from the outside in
    virtual void Settle() {}   // once all have their size and place for this frame

    static void Rebuild(SceneObject& tree);
    static void RunAll();

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    static void Resize(SceneObject& object, Vector2 size);
    static void Place(SceneObject& child, Vector2 low);  // its lower left corner, from its parent's
};

// Asks for room, or for being left alone.
class LayoutItem : public Widget {
public:
    CLASS(LayoutItem, Widget)
    FIELDS((Vector2) minimum, (bool) isIgnored)
};

// Puts the active children of its object in order.
class Arrangement : public Layout {
public:
    CLASS(Arrangement, Layout)
    FIELDS((float) left, (float) right, (float) top, (float) bottom)  // margins

    virtual Vector2 PreferredSize() const = 0;

protected:
    std::vector<SceneObject*>& Items() const;  // valid until the next call
};

class Row : public Arrangement {
public:
    CLASS(Row, Arrangement)
    FIELDS(
        (float) spacing,
        (Vector2, 0, 0.5f) align,  // where the children stand when there is room to spare: 0,0 lower left
        (bool) stretches,          // the children are as high as the row
        (bool) shares)             // they share its width evenly, each beyond the minimum that it asks for
    Vector2 PreferredSize() const override;
    void Arrange() override;

private:
    void ShareWidth();
};

class Column : public Arrangement {
public:
    CLASS(Column, Arrangement)
    FIELDS((float) spacing, (Vector2, 0.5f, 1) align, (bool) stretches)  // as wide as the column
    Vector2 PreferredSize() const override;
    void Arrange() override;
};

// Rows of equal cells, from the upper left corner.
class Grid : public Arrangement {
public:
    CLASS(Grid, Arrangement)
    FIELDS(
        (Vector2, 100, 100) cell,
        (Vector2) spacing,
        (int) columns,          // 0: as many as fit
        (Vector2, 0, 1) align)  // of the whole, as a row's
    int ColumnCount(int items) const;
    Vector2 PreferredSize() const override;
    void Arrange() override;
};

// Makes its object as large as its arrangement or its text wants to be.
class FitContent : public Layout {
public:
    CLASS(FitContent, Layout)
    FIELDS((bool) width, (bool) height)
    void FitSize() override;
};

}
