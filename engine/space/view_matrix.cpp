#include "engine/space/view_matrix.h"

namespace Engine {

ViewMatrix ViewMatrix::operator*(const ViewMatrix& first) const {
    ViewMatrix result{};
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 4; ++row)
            for (int i = 0; i < 4; ++i)
                result.columns[column * 4 + row] += columns[i * 4 + row] * first.columns[column * 4 + i];
    return result;
}

Vector3 ViewMatrix::Project(Vector3 p) const {
    auto row = [&](int r) { return columns[r] * p.x + columns[r + 4] * p.y + columns[r + 8] * p.z + columns[r + 12]; };
    float depth = row(3);
    float part = depth == 0 ? 0 : 1 / depth;
    return {row(0) * part, row(1) * part, row(2) * part};
}

// From the pairs of 2 x 2 blocks in the upper and the lower half.
ViewMatrix ViewMatrix::Inverse() const {
    auto& m = columns;
    auto pair = [&](int a, int b, int row) {
        return m[a * 4 + row] * m[b * 4 + row + 1] - m[b * 4 + row] * m[a * 4 + row + 1];
    };
    float s0 = pair(0, 1, 0), s1 = pair(0, 2, 0), s2 = pair(0, 3, 0);
    float s3 = pair(1, 2, 0), s4 = pair(1, 3, 0), s5 = pair(2, 3, 0);
    float c0 = pair(0, 1, 2), c1 = pair(0, 2, 2), c2 = pair(0, 3, 2);
    float c3 = pair(1, 2, 2), c4 = pair(1, 3, 2), c5 = pair(2, 3, 2);
    float size = s0 * c5 - s1 * c4 + s2 * c3 + s3 * c2 - s4 * c1 + s5 * c0;
    float k = size == 0 ? 0 : 1 / size;
    return {{(m[5] * c5 - m[9] * c4 + m[13] * c3) * k, (-m[1] * c5 + m[9] * c2 - m[13] * c1) * k,
             (m[1] * c4 - m[5] * c2 + m[13] * c0) * k, (-m[1] * c3 + m[5] * c1 - m[9] * c0) * k,
             (-m[4] * c5 + m[8] * c4 - m[12] * c3) * k, (m[0] * c5 - m[8] * c2 + m[12] * c1) * k,
             (-m[0] * c4 + m[4] * c2 - m[12] * c0) * k, (m[0] * c3 - m[4] * c1 + m[8] * c0) * k,
             (m[7] * s5 - m[11] * s4 + m[15] * s3) * k, (-m[3] * s5 + m[11] * s2 - m[15] * s1) * k,
             (m[3] * s4 - m[7] * s2 + m[15] * s0) * k, (-m[3] * s3 + m[7] * s1 - m[11] * s0) * k,
             (-m[6] * s5 + m[10] * s4 - m[14] * s3) * k, (m[2] * s5 - m[10] * s2 + m[14] * s1) * k,
             (-m[2] * s4 + m[6] * s2 - m[14] * s0) * k, (m[2] * s3 - m[6] * s1 + m[10] * s0) * k}};
}

}
