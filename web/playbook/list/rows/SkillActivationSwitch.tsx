/*
 * Renders the switch that turns a skill on or off from its row. describeActivation decides whether
 * it can be used and supplies the explanation, which serves as tooltip and as description for
 * screen readers. The switch shows the state of the skill it is given and keeps no copy, so a
 * refused change leaves it as it was.
 */
import { Switch } from "@/design-system/switch/Switch";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { getErrorMessage } from "@/foundation/http/api-error";
import { track } from "@/services/analytics/analytics.instance";
import { toggleWorkflowActivation } from "@/services/workflows/workflows.update";
import { getIdentityProperties } from "../../navigation/playbook-analytics";
import type { PlaybookSkill } from "../../playbook-skill";
import { useStateProperties } from "../use-state-properties";
import { describeActivation } from "./describe-activation";

interface SkillActivationSwitchProps {
  skill: PlaybookSkill;
  /** The viewer owns the skill or may manage AI agents. */
  isAllowed: boolean;
}

export function SkillActivationSwitch({ skill, isAllowed }: SkillActivationSwitchProps) {
  const { id, isActive, isPureDraft, name, runs } = skill;
  const { run, isPending } = useAsyncAction();
  const stateProperties = useStateProperties();
  const { text, isDisabled } = describeActivation(skill, isAllowed);

  function toggle(): void {
    // The state being asked for, the opposite of the one shown.
    const active = !isActive;
    // Tracked before the request, so refused attempts count too. A pure draft reports "draft" as
    // its previous status, whatever isActive says.
    track().playbookSkillToggled({
      ...stateProperties,
      ...getIdentityProperties(skill),
      entry_point: "list",
      toggle: active ? "on" : "off",
      previous_status: isPureDraft ? "draft" : isActive ? "active" : "inactive",
      runs,
    });
    void run(() => toggleWorkflowActivation({ id, active }, { awaitInvalidation: false }), {
      successMessage: active ? "Skill activated." : undefined,
      // Adds the full stop, so the fallback text and the service's message must come without one.
      // Only turning on has a success message.
      errorMessage: (error) => `${getErrorMessage(error, "Couldn't change the skill")}.`,
    });
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only keeps these clicks from the row.
    // biome-ignore lint/a11y/useKeyWithClickEvents: as above.
    <div onClick={(event) => event.stopPropagation()}>
      <Tooltip
        portal
        kind="invert"
        placement="top"
        triggerRenderer={
          <Switch
            size="compact"
            ariaLabel={`${name} is active`}
            aria-description={text}
            on={isActive}
            state={isPending ? "loading" : "regular"}
            disabled={isDisabled}
            onChange={toggle}
          />
        }
      >
        {text}
      </Tooltip>
    </div>
  );
}
