#include "Hooks.h"

Hooks& hooks() {
    static Hooks one;
    return one;
}
