/*
 * Draws the button and popover in which a ticket's skills are listed, inspected and run.
 * `openedBy` decides whether the popover is visible; button, shortcut and onboarding tooltip all
 * go through `open`, which ends the onboarding and refetches the skills before setting it. The
 * items of the skills hook become picker rows in `toRow`, each with a progress mark and a submenu.
 * Leaving for another page closes the popover first.
 */
import { useRef, useState } from "react";
import { useLocation, useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { KeyboardShortcut } from "@/design-system/keyboard-shortcut/KeyboardShortcut";
import { Popover } from "@/design-system/popover/Popover";
import { modifierKeyLabel } from "@/foundation/keyboard/guard-shortcut-handler";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { PLAYBOOK } from "@/foundation/paths/location-name";
import { buildSkillBuilderPath } from "@/foundation/paths/skill-builder-entry";
import { Automation } from "@/icons/lib/Automation";
import { track } from "@/services/analytics/analytics.instance";
import { TicketSkillActionState } from "./details/action-states";
import { SkillStateIndicator } from "./details/TicketSkillActionList";
import { CustomTicketSkillDetails, TicketSkillDetailsView } from "./details/TicketSkillDetails";
import { NO_ANIMATION, SkillPicker, type SkillPickerRow } from "./SkillPicker";
import styles from "./SkillPicker.module.css";
import { SkillsOnboardingTooltip, useTicketSkillsOnboardingTooltip } from "./SkillsOnboardingTooltip";
import { getSkillRunStatus, useStoredSkillRun } from "./skill-runs";
import { TicketSkillsFooter } from "./TicketSkillsFooter";
import { useOpenTicketSkill } from "./use-open-ticket-skill";
import { type SkillPickerItem, useSkillPickerItems } from "./use-skill-picker-items";

/**
 * Translates a run's status into an indicator state. An untracked run gets the default state,
 * which draws nothing here because `RunMark` passes no icon.
 */
const MARKS = {
  running: TicketSkillActionState.Loading,
  succeeded: TicketSkillActionState.Completed,
  failed: TicketSkillActionState.Error,
  untracked: TicketSkillActionState.Default,
};

function RunMark({ ticketID, skillId }: { ticketID: string; skillId: string }) {
  const run = useStoredSkillRun(ticketID, skillId);
  return run && <SkillStateIndicator state={MARKS[getSkillRunStatus(run)]} />;
}

interface TicketSkillsMenuProps {
  /** The full ID. */
  ticketID: string;
  disabled: boolean;
  tooltipContent: string;
}

/** The ticket header's button that lists and runs skills. */
export function TicketSkillsMenu({ ticketID, disabled, tooltipContent }: TicketSkillsMenuProps) {
  // Undefined while the popover is closed. The way of opening matters for focus: only "shortcut"
  // asks the picker to focus its first item.
  const [openedBy, setOpenedBy] = useState<"pointer" | "shortcut">();
  // State instead of a ref, because the onboarding tooltip needs another render once the element
  // is known.
  const [trigger, setTrigger] = useState<HTMLElement | null>(null);
  /** The ticket for which the skills have been read again. */
  const refetchedFor = useRef<string>(undefined);
  const onboarding = useTicketSkillsOnboardingTooltip(!disabled);
  // Closes during render when the button becomes disabled under an open popover. It can't loop,
  // since the next pass finds `openedBy` undefined.
  if (disabled && openedBy) close();
  const isOpen = openedBy !== undefined;
  const skills = useSkillPickerItems(ticketID, isOpen, close);
  const openSkill = useOpenTicketSkill(close);
  const navigate = useNavigate();
  const { pathname, search } = useLocation();

  function refetchOnce(): void {
    // Hovering over the button and then clicking it would otherwise read the skills twice. Another
    // ticket or a failed read allows a new one, and `close` clears the mark so that the next hover
    // or opening reads again.
    if (disabled || (refetchedFor.current === ticketID && !skills.isError)) return;
    refetchedFor.current = ticketID;
    void skills.refetchSkills();
  }

  function open(by: typeof openedBy): void {
    if (disabled) return;
    // Also ends an onboarding that is still waiting for its delay, so the tooltip can't appear
    // beside the open popover.
    onboarding.close();
    refetchOnce();
    setOpenedBy(by);
  }

  function close(): void {
    refetchedFor.current = undefined;
    setOpenedBy(undefined);
  }

  useShortcut(ShortcutName.RunSkills, () => open("shortcut"), !disabled);

  function createSkill(): void {
    // The same footer serves the full and the empty list, so the number of items tells the two
    // entry points apart.
    const entry_point = skills.items.length > 0 ? "header_list_footer" : "header_picker_empty_state";
    track().customSkillCreationStarted({ entry_point, conversation_type: "ticket" });
    close();
    void navigate(buildSkillBuilderPath({ from: pathname + search }));
  }

  function manageSkills(): void {
    track().customSkillManageSkillsOpened({ entry_point: "header_list_footer", conversation_type: "ticket" });
    close();
    void navigate(PLAYBOOK);
  }

  function toRow(item: SkillPickerItem): SkillPickerRow {
    // A skill with an ID has its run in the store, and the mark and submenu look it up there. A
    // default skill has no ID yet, so its progress comes from `skills.starting` below.
    if (item.kind === "skill") {
      const ids = { ticketID, skillId: item.skillId };
      return { ...item, mark: <RunMark {...ids} />, submenu: <CustomTicketSkillDetails {...ids} onClose={close} /> };
    }
    // One start disables the run and open buttons of every default row, but only the starting row
    // shows progress. With the action "open", its open button loads while its mark and run button
    // stay idle.
    return {
      ...item,
      mark: item.isStarting && skills.starting?.action === "run" && <SkillStateIndicator state={MARKS.running} />,
      submenu: (
        <TicketSkillDetailsView
          tasks={item.skill.tasks}
          isRunning={item.isStarting && skills.starting?.action === "run"}
          isRunDisabled={skills.starting !== undefined}
          onRun={() => void skills.runDefaultSkill(item.skill)}
          isOpening={item.isStarting && skills.starting?.action === "open"}
          isOpenDisabled={skills.starting !== undefined}
          onOpen={() => void skills.openDefaultSkill(item.skill, openSkill)}
        />
      ),
    };
  }

  // The button hands over its element only while the onboarding is shown, which gives the
  // onboarding tooltip its anchor. The button's own tooltip is forced hidden for that time, so the
  // two don't overlap.
  return (
    <>
      <Popover
        portal
        placement="bottom-end"
        ariaLabel="Ticket skills"
        disableInitialFocus
        transitionOptions={NO_ANIMATION}
        isVisible={isOpen}
        onOpen={() => open("pointer")}
        onClose={close}
        triggerRenderer={
          <Button
            ref={onboarding.isShown ? setTrigger : undefined}
            kind="plain"
            size="sm"
            icon={Automation}
            aria-label="Run a skill"
            aria-haspopup="dialog"
            aria-expanded={isOpen}
            disabled={disabled}
            tooltipContent={
              <span className={styles.tooltip}>
                {tooltipContent}
                {!disabled && <KeyboardShortcut shortcut={[modifierKeyLabel(true), ";"]} />}
              </span>
            }
            tooltipProps={{ placement: "bottom", isVisible: onboarding.isShown ? false : undefined }}
            onMouseEnter={refetchOnce}
          />
        }
      >
        <SkillPicker
          items={skills.items.map(toRow)}
          isLoading={skills.isLoading}
          shouldFocusFirstItem={openedBy === "shortcut"}
          footer={<TicketSkillsFooter onCreate={createSkill} onManage={manageSkills} />}
        />
      </Popover>
      {onboarding.isShown && trigger && (
        <SkillsOnboardingTooltip trigger={trigger} onClose={onboarding.close} onTry={() => open("pointer")} />
      )}
    </>
  );
}
