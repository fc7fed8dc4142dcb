#include "match/arena/MapSnake.h"

namespace {
const Registered<MapSnake> registered("MapSnake");
}

void MapSnake::describe(Fields& f) {
    f("_snakeArray", _snakeArray)("_changeTime", _changeTime);
    f("_moveRotate", _moveRotate)("_moveDistance", _moveDistance);
}

void MapSnake::created() {
    _selfPosition = object().position();
    for (const Ref<Object>& piece : _snakeArray) {
        _snakePosition.push_back(piece->position());
        _snakeRotate.push_back(piece->rotation());
    }
}

void MapSnake::step() {
    if (!decides()) return;
    _tempChangeTime += Clock::step;
    if (_tempChangeTime + Clock::moment >= _changeTime) {
        _tempChangeTime = 0;
        _moveRotate = -_moveRotate;
    }
    object().turn(_moveRotate);
    for (const Ref<Object>& piece : _snakeArray) piece->moveOwn(_moveDistance);
}

void MapSnake::ResetMap() {
    if (!decides()) return;
    object().setPosition(_selfPosition);
    object().setRotation({});
    for (size_t i = 0; i < _snakeArray.size(); ++i) {
        _snakeArray[i]->setPosition(_snakePosition[i]);
        _snakeArray[i]->setRotation(_snakeRotate[i]);
    }
    _tempChangeTime = 0;
    if (the<Random>().range(0, 2) == 0) _moveRotate = -_moveRotate;
}
