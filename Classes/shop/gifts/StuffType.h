#pragma once

// What is bought for somebody: a prop that he keeps, or a gift that stands
// beside his portrait.
enum class StuffType { property = 1, gift = 2, none = 3 };
