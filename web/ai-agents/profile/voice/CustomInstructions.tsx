/*
 * Switches one profile field between a preview of the agent's instructions and their editor.
 * `useCustomInstructions` owns the text, the mode and the saving, and this component hands its
 * values and handlers to whichever child is shown. Around that it connects the return of focus,
 * the height of the field and the warning about unsaved changes.
 */
import { classNames } from "@/design-system/class-names";
import { DiscardChangesModal } from "@/design-system/discard-changes-modal/DiscardChangesModal";
import { ProfileField } from "../ProfileField";
import { useOpenerFocus } from "../use-opener-focus";
import { useProfileAgent } from "../use-profile-agent";
import styles from "./CustomInstructions.module.css";
import { InstructionsEditor } from "./InstructionsEditor";
import { InstructionsPreview } from "./InstructionsPreview";
import { useCustomInstructions } from "./use-custom-instructions";
import { useInstructionsHeight } from "./use-instructions-height";

/** What the agent is told about its role and style, in the business's own words. */
export function CustomInstructions({ singleLinePreview = false }: { singleLinePreview?: boolean }) {
  const { canManage } = useProfileAgent();
  const focus = useOpenerFocus<HTMLButtonElement>();
  // The end of editing only requests the focus. The hook gives it back in a layout effect after a
  // following render, to the button that holds `openerRef`, and only if `isFocusFree` agrees.
  const editor = useCustomInstructions({ onEnd: focus.requestFocusReturn });
  const { instructions, isEditing, hasChanges, startEditing } = editor;
  // The ref sits on the inner content and the height goes to the field around it, so the two
  // elements must stay separate.
  const { contentRef, height, shouldAnimate } = useInstructionsHeight(isEditing, instructions);
  return (
    <ProfileField
      label="AI Agent instructions container"
      disabled={!canManage}
      isEditing={isEditing}
      onEdit={startEditing}
      buttonRef={focus.openerRef}
      className={classNames(styles.instructions, shouldAnimate && styles["instructions--animated"])}
      style={{ height }}
    >
      <div ref={contentRef} className={styles.content}>
        {isEditing ? (
          <InstructionsEditor
            text={instructions}
            isSaving={editor.isSaving}
            hasChanges={hasChanges}
            onSave={editor.handleSave}
            onCancel={editor.handleCancel}
            onChange={editor.handleChange}
          />
        ) : (
          <InstructionsPreview
            disabled={!canManage}
            text={instructions}
            onStartEditing={startEditing}
            singleLinePreview={singleLinePreview}
          />
        )}
      </div>
      <DiscardChangesModal hasUnsavedChanges={hasChanges} />
    </ProfileField>
  );
}
