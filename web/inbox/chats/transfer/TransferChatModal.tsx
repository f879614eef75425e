/*
 * Lets an agent pick a teammate or a team and transfers the chat to it. Tab, search text and
 * selected id are the modal's state; the visible choices and the chosen entry are derived from
 * them on each render. Mouse and keyboard both end in transfer, which sends the request, closes
 * the modal and then opens or leaves the chat depending on whose it has become.
 */
import { type KeyboardEvent, useState } from "react";
import { flushSync } from "react-dom";
import { Button } from "@/design-system/button/Button";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { isComposing } from "@/foundation/keyboard/is-composing";
import type { TransferTarget } from "@/services/agent-chat/actions/chat-action";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import { ChatType } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { isAssignee } from "@/services/agent-chat/chats/chat-users";
import { useGroupName } from "@/services/configuration/groups/use-group-name";
import { useJoinChat } from "../actions/use-chat-action";
import { useOpenSelfTransferredChat } from "../actions/use-open-self-transferred-chat";
import { leaveChat } from "../emit-next-chat-navigation";
import { useCloseWhenRefused } from "../modals/use-close-when-refused";
import styles from "./Transfer.module.css";
import { TransferAgentList, TransferTeamList } from "./TransferLists";
import { isSelectableAgent } from "./TransferRows";
import { matchesName, useAgentsForTransfer, useAvailableTransferTeams } from "./transfer-targets";

const TABS = [
  { id: "agent", label: "Teammate" },
  { id: "group", label: "Team" },
];

/** Hands a chat to a teammate of its team, or to another team. The arrow keys and Enter work from the search field. */
export function TransferChatModal({ chatId, onClose }: { chatId: string; onClose: () => void }) {
  const { data: chat } = chatSummaryQuery.useQuery(chatId);
  const [tab, setTab] = useState("agent");
  const [search, setSearch] = useState("");
  // Kept as a string for both kinds of target, though team ids are numbers.
  const [selectedId, setSelectedId] = useState<string | null>(null);
  const { run, isPending } = useAsyncAction();
  const openSelfTransferredChat = useOpenSelfTransferredChat();
  const joinChat = useJoinChat();
  useCloseWhenRefused(chat, "transfer", isPending, onClose);

  // A chat with several teams is treated as belonging to the first. Undefined until the chat has
  // loaded.
  const teamId = chat?.access?.group_ids[0];
  const teamName = useGroupName(teamId);
  const allTeams = useAvailableTransferTeams(teamId);
  const teams = allTeams.filter((team) => matchesName(team, search));
  const agentToIgnore = chat?.users.find(isAssignee)?.id;
  const { agentsForTransfer, isLoading, retry } = useAgentsForTransfer({ chatId, search, agentToIgnore });

  // Falls back to teammates if no team is available, even when the team tab was the last one
  // chosen.
  const showsTeams = tab === "group" && allTeams.length > 0;
  // Agents who can't be selected still appear in the list, but the arrow keys skip them.
  const choices = showsTeams ? teams : agentsForTransfer.filter(isSelectableAgent);
  const chosenAt = choices.findIndex(({ id }) => String(id) === selectedId);
  // Looked up among the filtered choices, so a selection that the search hides no longer counts:
  // the index is -1, chosen is undefined and the Transfer button is disabled.
  const chosen = choices[chosenAt];

  function showTab(id: string): void {
    // Search and selection belong to one tab, so neither is carried over to the other.
    setTab(id);
    setSearch("");
    setSelectedId(null);
  }

  function transfer(): void {
    if (!chosen) return;
    const { id, name } = chosen;
    // The type of the id tells the two kinds apart: numbers are teams, strings are agents.
    const target: TransferTarget = typeof id === "number" ? { type: "group", ids: [id] } : { type: "agent", ids: [id] };
    async function send(): Promise<void> {
      const { error } = await chatActionsService().getState(chatId).performAction("transfer", { target });
      // The action returns its error, and run needs a rejection to treat the transfer as failed.
      // The modal then stays open for another try.
      if (error) throw error;
      // Applies the close at once, before the navigation below begins.
      flushSync(onClose);
      // Reads the type anew after the transfer, because the chat may have come back to the same
      // agent. In that case it is joined and opened, otherwise left. Neither is awaited, so the
      // success message doesn't wait for them.
      if (getChatType(chatId) === ChatType.My) void joinChat(chatId, async () => openSelfTransferredChat(chatId));
      else void leaveChat(chatId);
    }
    void run(send, { successMessage: `Chat transferred to ${name}.`, errorMessage: "Failed to transfer the chat." });
  }

  function handleSearchKey(event: KeyboardEvent): void {
    // Enter may also confirm text in an input method, so keys pressed while composing are left
    // alone.
    if (isComposing(event.nativeEvent) || !["ArrowDown", "ArrowUp", "Enter"].includes(event.key)) return;
    event.preventDefault();
    // Enter with nothing chosen falls through to the branch below and selects the first choice; a
    // second Enter transfers.
    if (event.key === "Enter" && chosen) transfer();
    else {
      // Both directions wrap around. With three choices, down from index 2 gives 3 % 3 = 0, and up
      // from 0 gives -1, which at() reads as the last. With no selection, down starts at the first
      // and up at the last. An empty list yields undefined, which the next line skips.
      const next = choices.at(event.key === "ArrowUp" ? Math.max(chosenAt, 0) - 1 : (chosenAt + 1) % choices.length);
      if (next) setSelectedId(String(next.id));
    }
  }

  const list = { searchValue: search, selectedId, onSelect: setSelectedId, onSearchInputClear: () => setSearch("") };
  // While a transfer is pending, the modal gets no onClose and Cancel is disabled, so it can't be
  // dismissed before the outcome is known.
  return (
    <ModalPortal>
      <Modal
        title="Transfer chat"
        size="small"
        onClose={isPending ? undefined : onClose}
        footer={
          <>
            <Button disabled={isPending} onClick={onClose}>
              Cancel
            </Button>
            <Button kind="primary" loading={isPending} disabled={!chosen && !isPending} onClick={transfer}>
              Transfer
            </Button>
          </>
        }
      >
        <div className={styles.body}>
          {allTeams.length > 0 && <SegmentedControl fullWidth buttons={TABS} currentId={tab} onButtonClick={showTab} />}
          <SearchInput
            autoFocus
            ariaLabel={showsTeams ? "Search teams" : "Search teammates"}
            placeholder="Search"
            value={search}
            onChange={setSearch}
            onKeyDown={handleSearchKey}
          />
          <div className={styles.results}>
            {showsTeams ? (
              <TransferTeamList {...list} teams={teams} />
            ) : (
              <TransferAgentList
                {...list}
                agents={agentsForTransfer}
                teamName={teamName}
                isLoading={isLoading}
                onRetry={retry}
                onShowTeams={allTeams.length > 0 ? () => showTab("group") : undefined}
              />
            )}
          </div>
        </div>
      </Modal>
    </ModalPortal>
  );
}
