/*
 * Shows the agent's canned responses for the phrase typed after "#" and puts the chosen one in
 * place of the trigger. Responses are grouped by tag, optionally with the chat's team first, and
 * the shared CannedResponsesPicker does the listing. The trigger text in the editor is the source
 * of truth: inserting replaces it, and closing either removes it or dismisses it. Each insertion
 * is recorded in the inbox store with its chat and placement, which is what the code that runs
 * after sending works from.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useMemo } from "react";
import { Button } from "@/design-system/button/Button";
import { Switch } from "@/design-system/switch/Switch";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Add } from "@/icons/lib/Add";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useAgentCannedResponses } from "@/services/configuration/canned-responses/use-agent-canned-responses";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import { useHasMultipleTeams } from "@/services/configuration/groups/use-has-multiple-teams";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { CannedResponsesPicker } from "../../canned-responses/CannedResponsesPicker";
import { CannedResponsesPickerNotice } from "../../canned-responses/CannedResponsesPickerPopover";
import { filterTags } from "../../canned-responses/canned-response-tags";
import { PickerSettingsItem } from "../../canned-responses/PickerSettingsItem";
import { useEditorMenuOpen } from "../../editor/editor-menus";
import { $replaceTrigger } from "../../editor/editor-trigger";
import { usePickerKeys } from "../../picker/picker-keys";
import { useActionPlacement } from "../../toolbar/action-placement";
import { getMessageBoxElement } from "../message-box-element";
import { CANNED_RESPONSE_PATTERN } from "./canned-response-trigger";
import { resolveCannedVariables } from "./canned-variables";
import { groupByTag, putTeamFirst } from "./tag-groups";

/**
 * The flags are subscribed to, so the switches follow the store, while the setters are only
 * fetched from it. The team switch is left out when there is just one team to sort by.
 */
function Settings({ allowSortingByTeam }: { allowSortingByTeam: boolean }) {
  const sortsByTeam = useInboxChatsStore((state) => state.cannedResponsesSortByGroup);
  const showsEvents = useInboxChatsStore((state) => state.showEventCannedResponses);
  const { setCannedResponsesSortByGroup, toggleShowEventCannedResponses } = useInboxChatsStore.getState();
  return (
    <>
      {allowSortingByTeam && (
        <PickerSettingsItem
          rightNode={
            <Switch
              size="compact"
              ariaLabel="Toggle sorting by team"
              on={sortsByTeam}
              onChange={setCannedResponsesSortByGroup}
            />
          }
        >
          Sort responses by team
        </PickerSettingsItem>
      )}
      <PickerSettingsItem
        rightNode={
          <Switch
            size="compact"
            ariaLabel="Toggle event canned responses"
            on={showsEvents}
            onChange={toggleShowEventCannedResponses}
          />
        }
      >
        Show event canned responses{" "}
        <LabelInfoTooltip content="Suggests responses above the message box, for example when a chat starts or is rated." />
      </PickerSettingsItem>
      <PickerSettingsItem to={SettingsPaths.CANNED_RESPONSES_CHAT}>Manage responses</PickerSettingsItem>
    </>
  );
}

interface ChatCannedResponsesPickerProps {
  chatId: string;
  searchPhrase: string;
  /** Whether Enter waits for the responses to load. */
  holdsEnter: boolean;
  onDismiss: () => void;
}

/** The picker for a chat; mounted while "#" is being typed. */
export function ChatCannedResponsesPicker(props: ChatCannedResponsesPickerProps) {
  const { chatId, searchPhrase, holdsEnter, onDismiss } = props;
  const [editor] = useLexicalComposerContext();
  const { placement } = useActionPlacement();
  const { responses, isLoading, isError } = useAgentCannedResponses();
  const allowSortingByTeam = useHasMultipleTeams("chatting");
  // The stored preference has no effect without several teams, so someone who is left with one
  // team doesn't get headers for it.
  const sortsByTeam = useInboxChatsStore((state) => state.cannedResponsesSortByGroup) && allowSortingByTeam;
  // The first group with access counts as the chat's team. It is undefined until the summary is
  // there.
  const teamId = chatSummaryQuery.useQuery(chatId).data?.access?.group_ids[0];
  // The enabled check matters because String(undefined) would otherwise ask for a group called
  // "undefined".
  const { data: team } = groupQuery.useQuery(String(teamId), { enabled: sortsByTeam && teamId !== undefined });

  // Until the team has loaded, the groups show in plain name order without headers.
  const items = useMemo(() => {
    const groups = groupByTag(responses);
    return sortsByTeam && team ? putTeamFirst(groups, team) : groups;
  }, [responses, sortsByTeam, team]);
  const hasMatches = useMemo(() => filterTags(items, searchPhrase).length > 0, [items, searchPhrase]);
  // While the responses load there are no matches yet, so a phrase such as "refund" keeps the menu
  // counted as open, and "4711" doesn't.
  useEditorMenuOpen(hasMatches || (isLoading && holdsEnter));

  // Variables are filled in now, with the values of this moment, and a space follows so that
  // typing can go on. If the trigger is gone from the text, nothing is inserted and no use is
  // recorded. The id was made a string by groupByTag and becomes a number again for the store.
  function insert(_phrase: string, text: string, id: string): void {
    editor.update(() => {
      if (!$replaceTrigger(CANNED_RESPONSE_PATTERN, `${resolveCannedVariables(chatId, text)} `)) return;
      const from = placement ?? AnalyticsPlacement.HASHTAG;
      useInboxChatsStore.getState().addUsedCannedResponse(Number(id), chatId, "manual", from);
    });
  }

  function close(): void {
    // A typed phrase may be meant as text; a bare "#" never is.
    if (searchPhrase) onDismiss();
    else editor.update(() => void $replaceTrigger(CANNED_RESPONSE_PATTERN, ""));
    editor.focus();
  }

  // Whoever closes the picker before there is anything to show doesn't want it any more.
  usePickerKeys({ Escape: close }, isLoading);

  // Closing comes first, so a bare "#" doesn't stay in the message behind the modal. A typed
  // phrase does stay.
  function openCreateModal(): void {
    close();
    useInboxChatsStore
      .getState()
      .openModal({ type: InboxChatModalType.ChatCannedResponse, props: { groupId: teamId ?? 0 } });
  }

  const addButton = (
    <Button kind="plain" size="sm" icon={Add} onClick={openCreateModal}>
      Add response
    </Button>
  );
  const editorRef = { current: getMessageBoxElement(editor) };
  // The hooks above must run before this return: Escape has to work and Enter may have to wait
  // although nothing is shown yet.
  if (isLoading) return null;
  // This also covers responses that exist but have no tags, or only event tags, because groupByTag
  // leaves those out. With a phrase typed, the picker itself handles the empty list. After a
  // failed load no add button is offered.
  if (items.length === 0 && !searchPhrase) {
    const text = isError ? "Couldn't load canned responses" : "No canned responses yet";
    return (
      <CannedResponsesPickerNotice
        editorRef={editorRef}
        text={text}
        addButton={!isError && addButton}
        onClose={close}
      />
    );
  }
  return (
    <CannedResponsesPicker
      items={items}
      searchPhrase={searchPhrase}
      editorRef={editorRef}
      settingsItems={<Settings allowSortingByTeam={allowSortingByTeam} />}
      addCannedResponseButton={addButton}
      onSelectOption={insert}
      onClose={close}
    />
  );
}
