/*
 * Connects the "#" trigger in the ticket editor with the canned responses picker. The trigger's
 * listener sets whether the picker is open and what the search phrase is; while it is open, the
 * loaded responses are filtered by team, filled with variables and grouped. Choosing a response
 * replaces the phrase in the editor, and closing the picker deletes it. A keyboard shortcut opens
 * the picker by typing the "#" itself, so both ways lead through the same trigger.
 */
import { useEffect, useMemo, useState } from "react";
import { type Editor, Transforms } from "slate";
import { useSlateStatic } from "slate-react";
import { usePickerKeys } from "@/composer/picker/picker-keys";
import { ensureSelection, focusEditor } from "@/composer/ticket/editor-commands";
import { removeBareTrigger } from "@/composer/ticket/with-canned-responses";
import { useActionPlacement } from "@/composer/toolbar/action-placement";
import { showToast } from "@/design-system/toast/toasts";
import { guardShortcutHandler } from "@/foundation/keyboard/guard-shortcut-handler";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { useMappedEntities } from "@/foundation/query/hooks";
import { track } from "@/services/analytics/analytics.instance";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { useUpdateFernholtAgent } from "@/services/fernholt/agents/agents.update";
import { ticketCannedResponsesKeys } from "@/services/fernholt/canned-responses/canned-responses.keys";
import { ticketCannedResponsesQuery } from "@/services/fernholt/canned-responses/canned-responses.list";
import type { TicketCannedResponseRecord } from "@/services/fernholt/help-desk.types";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { useTicketComposer } from "../ticket-composer-context";
import { groupCannedResponses, sortGroupsByTeam } from "./canned-response-groups";
import { useTicketCannedVariables } from "./use-ticket-canned-variables";

/**
 * One shared array, because a new one on each render would look like a changed list while the
 * query has no data.
 */
const NO_IDS: string[] = [];
const asIs = (record: TicketCannedResponseRecord | undefined) => record;

/** Types the "#" that opens the picker. The next press takes it back. */
export function openCannedResponses(editor: Editor): void {
  ensureSelection(editor);
  // A bare "#" is removed by the call in the condition, which ends the toggle. If a phrase is
  // already active, no second "#" is typed into it.
  if (!removeBareTrigger(editor) && !editor.cannedResponses.getRange()) {
    // A "#" straight after a word gets a space in front: after "Hello" it types " #", after "Hello
    // " or an empty text just "#". Only the text node at the start of the selection is looked at,
    // so a caret at the beginning of a node counts as having nothing before it.
    const caret = editor.selection && editor.start(editor.selection);
    const textBefore = caret ? editor.leaf(caret)[0].text.slice(0, caret.offset) : "";
    editor.insertText(/\S$/.test(textBefore) ? " #" : "#");
  }
  focusEditor(editor);
}

function useSortByTeam() {
  const { ID, settings } = fernholtAgentQuery.useSuspenseQuery(ME).data;
  const isOn = settings?.cannedResponsesSortedByTeam === true;
  const { mutate, isPending } = useUpdateFernholtAgent({
    onError: () => showToast({ kind: "error", content: "Failed to update canned responses sorting by team." }),
  });
  // The other settings are sent along unchanged, and only this flag is flipped. A setting that was
  // never stored counts as off, so the first toggle turns it on.
  const toggle = () => mutate({ id: ID, data: { settings: { ...settings, cannedResponsesSortedByTeam: !isOn } } });
  return { isOn, isPending, toggle };
}

/** None while the picker is closed: each response has to be filled with the ticket's values. */
function useTicketCannedResponseTags(isOpen: boolean, isSortingWanted: boolean) {
  const { ticketID, customVariableValues } = useTicketComposer();
  const variables = useTicketCannedVariables(ticketID, customVariableValues);
  const { teamIDs } = fernholtAgentQuery.useSuspenseQuery(ME).data;
  const { data: ids = NO_IDS, isLoading, isLoadingError } = ticketCannedResponsesQuery.useQuery();
  const records = useMappedEntities(ids, ticketCannedResponsesKeys.get, asIs);
  const teams = ticketingTeams.useAll();
  // With fewer than two teams there is nothing to sort by, so the stored setting is ignored and
  // the switch isn't offered.
  const canSortByTeam = teams.length > 1;
  // IDs whose record isn't available are skipped. The filling and grouping is repeated only when
  // one of the dependencies changes, not on each typed character of the phrase.
  const tags = useMemo(() => {
    if (!isOpen) return [];
    const groups = groupCannedResponses(
      records.filter((record) => record !== undefined),
      teamIDs,
      variables,
    );
    return canSortByTeam && isSortingWanted ? sortGroupsByTeam(groups, teams) : groups;
  }, [isOpen, records, teamIDs, variables, canSortByTeam, isSortingWanted, teams]);
  return { tags, canSortByTeam, isLoading, isLoadingError };
}

/** Opens the picker while a "#" phrase is at the caret, and replaces the phrase by the chosen response. */
export function useTicketCannedResponses() {
  const editor = useSlateStatic();
  const trigger = editor.cannedResponses;
  const { ticketID, isReadOnly, beginReply, handleCannedResponsesMergeAttachments } = useTicketComposer();
  const { placement, setPlacement } = useActionPlacement();
  const sortByTeam = useSortByTeam();
  const [showCannedResponses, setShowCannedResponses] = useState(false);
  const { tags, canSortByTeam, isLoading, isLoadingError } = useTicketCannedResponseTags(
    showCannedResponses,
    sortByTeam.isOn,
  );
  const [searchPhrase, setSearchPhrase] = useState("");

  useEffect(() => {
    // The only way a "#" phrase opens the picker. A call without a phrase resets the search to an
    // empty one.
    trigger.setListener((isActive, phrase = "") => {
      setShowCannedResponses(isActive);
      setSearchPhrase(phrase);
    });
    return trigger.clearListener;
  }, [trigger]);

  useEffect(() => {
    // Undoes what an open picker may have left behind: navigation that was turned off for its
    // results, and the placement, which would otherwise be reported for the next opening too. It
    // also runs on mount, when the picker is closed.
    if (showCannedResponses) return;
    trigger.setNavigationEnabled(true);
    setPlacement(null);
  }, [showCannedResponses, trigger, setPlacement]);

  // In the reply and in every other text field the key is simply typed.
  const open = guardShortcutHandler(() => {
    beginReply();
    openCannedResponses(editor);
  });
  useShortcut(ShortcutName.InsertCannedResponse, open, !isReadOnly, false);

  function handleSelectOption(_phrase: string, text: string, id: string): void {
    // The new state applies from the next render, so `tags` and `placement` below still hold the
    // values of the open picker.
    setShowCannedResponses(false);
    const range = trigger.getRange();
    // Without a phrase in the editor there is nothing to replace, so the picker closes and the
    // text stays as it is.
    if (!range) return;
    // A response can sit in several groups, but each holds the same value, so the first match is
    // enough. If none is found, the `text` argument is inserted as plain text.
    const { richTextObj, attachments = [] } = tags.flatMap(({ values }) => values).find((one) => one.id === id) ?? {};
    // The text goes in at once and the files follow, so a slow merge can't disturb what is typed meanwhile.
    if (richTextObj && attachments.length > 0) handleCannedResponsesMergeAttachments({ id, richTextObj });
    // Selecting before deleting leaves the caret where the phrase was, and the insertion below
    // goes in at that point. With "Hi #gre" the phrase "#gre" is taken out and the response
    // follows "Hi ".
    Transforms.select(editor, range);
    Transforms.delete(editor);
    if (richTextObj) editor.insertFragment(richTextObj);
    else Transforms.insertText(editor, text);
    // Separates the response from whatever is typed next.
    editor.insertText(" ");
    // No placement means that no button or other control opened the picker, so the use is counted
    // under the hashtag.
    track().ticketCannedResponseUsed({
      location: ticketID ? "ticket_details" : "new_manual_ticket",
      placement: placement ?? AnalyticsPlacement.HASHTAG,
    });
    focusEditor(editor);
  }

  // Closing also deletes the phrase, so no "#gre" is left in the reply. The range is passed
  // explicitly, so the deletion doesn't depend on the current selection.
  function handlePickerClose(): void {
    const range = trigger.getRange();
    if (range) Transforms.delete(editor, { at: range });
    focusEditor(editor);
    setShowCannedResponses(false);
  }
  // Whoever closes the picker before there is anything to show doesn't want it any more.
  usePickerKeys({ Escape: handlePickerClose }, showCannedResponses && isLoading);

  return {
    cannedResponsesTags: tags,
    isLoading,
    isLoadingError,
    searchPhrase,
    showCannedResponses,
    setShowCannedResponses,
    sortByTeam: canSortByTeam ? sortByTeam : undefined,
    handleSelectOption,
    handlePickerClose,
    // The trigger's navigation is on only while the search has no results; with results it is
    // turned off until the picker closes.
    handleSearchResultsCountChange: (count: number) => trigger.setNavigationEnabled(count === 0),
  };
}
