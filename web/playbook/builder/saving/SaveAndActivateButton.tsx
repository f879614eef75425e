/*
 * Offers to save and activate the skill, either as the standard button or as a trigger that the
 * caller renders, both driven by the same hook.
 */
import type { ReactNode } from "react";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { useSaveAndActivateSkill } from "./use-save-and-activate-skill";

interface SaveAndActivateButtonProps
  extends Pick<ButtonProps, "className" | "disabled" | "tooltipContent" | "tooltipProps"> {
  /** Renders another trigger in the button's place. */
  renderTrigger?: (trigger: { onClick: () => void; loading: boolean }) => ReactNode;
}

export function SaveAndActivateButton({ renderTrigger, ...button }: SaveAndActivateButtonProps) {
  const { saveAndActivate, isSaving } = useSaveAndActivateSkill();
  // The trigger gets the handler and the loading state only. Button props such as `disabled`
  // aren't handed on, so the caller applies them itself.
  if (renderTrigger) return renderTrigger({ onClick: saveAndActivate, loading: isSaving });
  return (
    <Button {...button} kind="primary" size="sm" loading={isSaving} onClick={saveAndActivate}>
      Save and activate
    </Button>
  );
}
