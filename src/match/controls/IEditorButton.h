#pragma once

// A button whose place the player can change in the layout editor.
class IEditorButton {
public:
    virtual ~IEditorButton() = default;
    virtual void OnInit() = 0;   // where the player has put it
    virtual void OnReset() = 0;  // where it was at first; not stored
    virtual void OnSave() = 0;
    virtual void SetEditorModel(bool isEditor) = 0;  // it can be moved, and does nothing else
};
