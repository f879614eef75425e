/*
 * Shows one skill as a row of the list, with its run count, description and actions.
 * useCustomSkillToggle settles what the row ends with: a setup button, a working switch, or a
 * disabled switch that explains itself in a tooltip. The row's own area opens the skill, just as
 * the button around its name does.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { IconTile } from "@/design-system/icon/IconTile";
import { isContainerClick } from "@/design-system/interaction/use-interactive";
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { countOf } from "@/foundation/format/numbers";
import { Automation } from "@/icons/lib/Automation";
import { Tools } from "@/icons/lib/Tools";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { ADMIN_NOTE } from "../skill-texts";
import styles from "./CustomSkills.module.css";
import { useCustomSkillToggle } from "./use-custom-skill-toggle";

interface CustomSkillRowProps {
  workflow: Workflow;
  /** The viewer may only read. */
  disabled: boolean;
  /**
   * Picks the style of the last row; the list sets it only when no further page is to come.
   */
  isLast: boolean;
  actions?: ReactNode;
  onOpen: () => void;
}

export function CustomSkillRow({ workflow, disabled, isLast, actions, onOpen }: CustomSkillRowProps) {
  const { name, description } = workflow;
  // setupRequired is looked at before disabled: a viewer who may only read gets the setup button
  // too, as it does no more than open the skill.
  const { enabled, setupRequired, runs, isPending, onEnabledChange } = useCustomSkillToggle({ workflow, disabled });
  // Made up front because two branches below use it, bare or as the tooltip's trigger. At most one
  // of them applies, so a row never holds two switches.
  const control = (
    <Switch
      ariaLabel={`Activate ${name}`}
      on={enabled}
      state={isPending ? "loading" : "regular"}
      disabled={disabled}
      onChange={onEnabledChange}
    />
  );
  // Clicks on the inner controls bubble up to the row. Without the isContainerClick test, the
  // name's button would call onOpen twice, and flipping the switch would open the skill as well.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the name's button does the same for the keyboard.
    // biome-ignore lint/a11y/useKeyWithClickEvents: as above.
    <div
      data-testid="workflow-skill-row"
      className={classNames(styles.row, isLast && styles["row--last"])}
      onClick={(event) => isContainerClick(event) && onOpen()}
    >
      <IconTile source={Automation} size="large" />
      <div className={styles.text}>
        <button type="button" aria-label={`Open ${name}`} className={styles.name} onClick={onOpen}>
          <Text bold>{name}</Text>
        </button>
        <Text as="div" size="sm" className={styles.meta}>
          <span className={styles.runs}>{countOf(runs, "run")}</span>
          {description && (
            <OverflowTooltipText
              text={description}
              tooltip={{ placement: "top-start", triggerAs: "span", triggerClassName: styles.description }}
            />
          )}
        </Text>
      </div>
      {actions}
      {setupRequired && (
        <Button
          kind="plain"
          size="sm"
          icon={Tools}
          aria-label="Setup required"
          tooltipContent="Setup required for this skill"
          tooltipProps={{ placement: "top", hoverOnDelay: 100 }}
          onClick={onOpen}
        />
      )}
      {!setupRequired && !disabled && control}
      {!setupRequired && disabled && (
        <Tooltip portal kind="invert" placement="top" triggerRenderer={control}>
          {ADMIN_NOTE}
        </Tooltip>
      )}
    </div>
  );
}
