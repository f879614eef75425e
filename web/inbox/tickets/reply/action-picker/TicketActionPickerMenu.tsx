/*
 * Builds the list of options behind the composer's menu and carries out the chosen one. The
 * toolbar's tools, the editor mode switch and the ticket's own entries are joined into one list of
 * actions, which is turned into options, ranked by the query and passed through the hook that
 * handles runs. Choosing an option either starts its run or removes the trigger and performs the
 * action. The menu also closes when focus moves to an unrelated part of the page.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { ActionPicker } from "@/composer/action-picker/ActionPicker";
import {
  ActionPickerKeyboardContext,
  createActionPickerKeyboard,
} from "@/composer/action-picker/action-picker-keyboard";
import type { ActionPickerOption } from "@/composer/action-picker/action-picker-option";
import {
  type ActionPickerSections,
  buildActionPickerRootOptions,
  makePickerAction,
} from "@/composer/action-picker/action-picker-options";
import type { ActionPickerTrigger } from "@/composer/action-picker/action-picker-trigger";
import { rankActionPickerOptions } from "@/composer/action-picker/rank-action-picker-options";
import { trackActionPickerOpened } from "@/composer/action-picker/track-action-picker-opened";
import { useActionPickerRuns } from "@/composer/action-picker/use-action-picker-runs";
import { trackModeChange } from "@/composer/toolbar/EditorModeSwitch";
import type { ToolbarAction } from "@/composer/toolbar/toolbar-action.types";
import { Icon } from "@/design-system/icon/Icon";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { LockBlack } from "@/icons/lib/LockBlack";
import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useTicketComposer } from "../ticket-composer-context";
import { TicketEntryKey, useTicketActionEntries, useTicketSummaryEntry } from "./ticket-entries";
import { useTicketRunSkillEntry } from "./use-ticket-run-skill-entry";

/** The writing tools share the unnamed section. */
const SECTIONS: ActionPickerSections = Object.fromEntries(Object.values(TicketEntryKey).map((key) => [key, "ticket"]));
/**
 * Only the summary has a label here. The skills have a `pickerRun` too, but no entry in this map.
 */
const RUNNING_LABELS = { [TicketEntryKey.Summarize]: "Summarizing ticket…" };

interface MenuProps {
  trigger: ActionPickerTrigger;
  tools: ToolbarAction[];
}

/** Mounted while the picker is open. A form that creates a ticket has only the tools. */
export function TicketActionPickerMenu(props: MenuProps) {
  const { ticketID } = useTicketComposer();
  // Two components instead of a condition in one: the hooks behind the ticket's entries need an
  // ID, and hooks can't be called conditionally.
  return ticketID ? <MenuOfTicket {...props} ticketID={ticketID} /> : <Menu {...props} entries={[]} />;
}

function MenuOfTicket({ ticketID, ...props }: MenuProps & { ticketID: string }) {
  const { data: ticket } = useSuspenseTicket(ticketID);
  // A hook gives undefined for an entry that doesn't apply, and the filter below drops it. The
  // order here is the order in which the entries reach the ranking.
  const entries = [
    useTicketSummaryEntry(ticket.ID),
    useTicketRunSkillEntry(ticket.ID),
    ...useTicketActionEntries(ticket),
  ];
  return <Menu {...props} entries={entries.filter((entry) => entry !== undefined)} />;
}

function useEditorModeActions(): ToolbarAction[] {
  const { isPrivate, forceNoteMode, handleEditorModeChange } = useTicketComposer();
  // The mode to switch to, not the current one: a private note offers Message, a message offers
  // Note.
  const mode = isPrivate ? EditorMode.Message : EditorMode.Note;
  const action = makePickerAction("editor-mode", {
    icon: <Icon source={isPrivate ? EmailLetter : LockBlack} />,
    label: isPrivate ? "Switch to message" : "Switch to note",
    onClick() {
      handleEditorModeChange(mode);
      trackModeChange(mode);
    },
  });
  // In forced note mode there is nothing to switch to, so the entry is left out.
  return forceNoteMode ? [] : [action];
}

function Menu({ trigger, tools, entries }: MenuProps & { entries: ToolbarAction[] }) {
  const { editorRef, isPrivate } = useTicketComposer();
  const query = trigger.query ?? "";
  // Created once for each mount, so the context value and the dependency of the focus effect stay
  // the same across renders.
  const [keyboard] = useState(() => createActionPickerKeyboard(trigger.getRootElement));
  const popoverRef = useRef<HTMLDivElement>(null);
  const actions = [...tools, ...useEditorModeActions(), ...entries];
  const { options, foldFrom, startRun } = useActionPickerRuns({
    actionOptions: rankActionPickerOptions(buildActionPickerRootOptions(actions, SECTIONS), query),
    popoverRef,
    holdTrigger: trigger.hold,
    runningLabels: RUNNING_LABELS,
  });
  // Runs for the actions of the first render. Entries that load on demand begin here: "Run skill"
  // fetches its skills in `onOverflowOpen`.
  useMountEffect(() => {
    for (const action of actions) action.onOverflowOpen?.();
    trackActionPickerOpened(isPrivate);
  });

  // Reads the latest `trigger.dismiss`, so the listener below needn't be attached again when the
  // trigger changes.
  const dismiss = useEffectEvent(trigger.dismiss);
  useEffect(() => {
    function dismissOnFocusElsewhere({ target }: FocusEvent): void {
      // Focus within the keyboard's root element keeps the menu open, and so does focus in an
      // element under `data-picker-layer`. Any other element that receives focus dismisses it.
      if (!(target instanceof Element) || keyboard.getRootElement()?.contains(target)) return;
      if (!target.closest("[data-picker-layer]")) dismiss();
    }
    document.addEventListener("focusin", dismissOnFocusElsewhere);
    return () => document.removeEventListener("focusin", dismissOnFocusElsewhere);
  }, [keyboard]);

  function choose(option: ActionPickerOption): void {
    if (option.run) startRun(option, option.run);
    else {
      // The trigger is removed before the action runs, so an action that changes the composer,
      // such as the mode switch, comes after the removal.
      trigger.hold().remove();
      option.onSelect?.();
    }
  }

  return (
    <ActionPickerKeyboardContext value={keyboard}>
      <ActionPicker
        options={options}
        query={query}
        popoverRef={popoverRef}
        foldFrom={foldFrom}
        reference={editorRef.current}
        onSelect={choose}
        onDismiss={trigger.dismiss}
      />
    </ActionPickerKeyboardContext>
  );
}
