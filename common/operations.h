#pragma once

namespace Kestrova::Client {

struct Operations {
    static float Add(float a, float b) { return a + b; }
    static float Sub(float a, float b) { return a - b; }
    static float Multiply(float a, float b) { return a * b; }
    static float Divide(float a, float b) { return a / b; }  // by 0 it gives infinity, or no number
};

}
