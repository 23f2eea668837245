#pragma once

#include "Classes/GUI/Base/BaseLayer.h"

/// A layer that shows one layout file and plays its timelines.
class CCBLayer : public BaseLayer {
public:
    /// The layout fills the layer's height, or gives the layer its own size. Its sheets stay loaded while the layer is
    /// on the stage; `tags` may be null. A layout that can't be read leaves an empty place.
    static CCBLayer* create(engine::String* fileName, engine::Array* tags, bool keepsInternalSize);
    static CCBLayer* create(const char* fileName, engine::Array* tags, bool keepsInternalSize);

    virtual engine::Array* getCCBAtlasDescriptorTags() const { return tags; }
    virtual void setCCBAtlasDescriptorTags(engine::Array* newTags) { tags = newTags; }
    virtual engine::String* getCCBFileName() const { return fileName; }
    virtual void setCCBFileName(engine::String* name) { fileName = name; }
    virtual engine::Node* getCCBContentNode() const { return content; }
    virtual void setCCBContentNode(engine::Node* node) { content = node; }
    virtual bool iskeepsInternalSize() const { return keepsInternalSize; }

    /// From its first frame, after `delay` seconds; all that runs in the layout ends.
    void runTimelineActions(const char* name, float delay = 0);
    void runTimelineActionsImmediately(const char* name);
    /// 0 for an unknown name.
    float getTimelineDuration(const char* name) const;
    /// Null when the layout couldn't be read.
    engine::AnimationManager* getAnimationManager() const;

    // Below the layout's root.
    engine::Node* getCCBLayerChildByTag(int tag) const;
    engine::Node* getCCBLayerChildByTagPath(const engine::Array* tagPath) const;

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;

private:
    void runNamedTimeline(engine::Object* name);

    StrongPointer<engine::String> fileName;
    StrongPointer<engine::Array> tags;
    StrongPointer<engine::Node> content;
    bool keepsInternalSize = false;
};
