#include "neighbours/Neighbours.h"
