#define LOW_DETAIL
