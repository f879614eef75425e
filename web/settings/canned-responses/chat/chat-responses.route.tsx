/*
 * Shows the settings page for chat canned responses: a list of cards with search and filters, and
 * the modals to create, change or delete a response. List and modals meet only in the store: a
 * card or the create button puts a modal into cannedChats, and CannedResponsesModals renders what
 * it finds there. The list joins the teams' responses with their auto-tags, narrows them with
 * filterChatResponses and draws the result. Team and filters live in the store, while the search
 * text is the list's own state.
 */
import { Suspense, useState } from "react";
import { ChatCannedResponseModal } from "@/composer/canned-responses/editor/ChatCannedResponseModal";
import { Icon } from "@/design-system/icon/Icon";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { plural } from "@/foundation/format/numbers";
import { useCachedEntities } from "@/foundation/query/hooks";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import type { IconComponent } from "@/icons/icon-component";
import { Automation } from "@/icons/lib/Automation";
import { LockBlack } from "@/icons/lib/LockBlack";
import { People } from "@/icons/lib/People";
import { Tag } from "@/icons/lib/Tag";
import { UsersGroup } from "@/icons/lib/UsersGroup";
import { AuthorAvatar } from "@/people/AuthorAvatar";
import { ChatsTeamFilterPicker } from "@/people/pickers/TeamFilterChip";
import { useChatAccessOptions } from "@/people/pickers/use-chat-team-options";
import { useChatAuthors } from "@/people/use-authors";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import type { AutotagConfig } from "@/services/ai-agents/autotags/autotags.instance";
import { autotagsKeys } from "@/services/ai-agents/autotags/autotags.keys";
import { attachAutotags, autotagsQuery } from "@/services/ai-agents/autotags/autotags.list";
import {
  CANNED_RESPONSE_EVENT_NAMES,
  isCannedResponseEvent,
} from "@/services/configuration/canned-responses/canned-response-events";
import { useDeleteCannedResponse } from "@/services/configuration/canned-responses/canned-responses.update";
import { useCannedResponsesOfTeams } from "@/services/configuration/canned-responses/use-agent-canned-responses";
import { Permission } from "@/services/permissions/permissions";
import { NO_CANNED_CHATS_FILTERS, useAutomationsStore } from "@/stores/automations";
import { CHATS_ALL_TEAMS_ID } from "@/stores/settings/settings-modals";
import { CannedResponseCard, CardBadge, formatDay } from "../CannedResponseCard";
import {
  CannedResponsesList,
  CannedResponsesPage,
  DeleteCannedResponseModal,
  PAGE_TITLES,
} from "../CannedResponsesPage";
import { CannedChatsFilterMenu } from "./CannedChatsFilterMenu";
import { filterChatResponses, getShortcuts, hasFilters } from "./filter-chat-responses";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Chat canned responses | Settings", description: "Manage pre-made replies for chats." },
};

/**
 * Reads the store at the moment of the call instead of through the hook, so it works outside a
 * component and stays the same function between renders.
 */
const openCreateModal = () => useAutomationsStore.getState().cannedChats.openModal({ type: "create" });

/**
 * The modals have a Suspense of their own beside the page. If a modal suspends while loading, only
 * the modal is held back and the list stays on screen.
 */
export default function ChatCannedResponsesLayout() {
  return (
    <RestrictAccess
      header={PAGE_TITLES.chat}
      product={Product.Quintaro}
      featurePermission={Permission.ManageCannedResponses}
    >
      <CannedResponsesPage kind="chat" onCreate={openCreateModal}>
        <ChatCannedResponsesList />
      </CannedResponsesPage>
      <Suspense>
        <CannedResponsesModals />
      </Suspense>
    </RestrictAccess>
  );
}

function CannedResponsesModals() {
  const { currentModal: modal, currentGroup, closeModal } = useAutomationsStore((state) => state.cannedChats);
  const { mutateAsync: remove } = useDeleteCannedResponse();
  // The open modal is kept in the store, which outlives this route, so without this step it would
  // be shown again on returning to the page. The call stands above the early return because hooks
  // must run on each render.
  useUnmountEffect(closeModal);
  if (!modal) return null;
  const { type, canned } = modal;
  // The types other than delete share the editor, where canned may be undefined, as it is when
  // openCreateModal is used. Past this point canned is known to be set, so its id can be read.
  if (type !== "delete")
    return <ChatCannedResponseModal {...{ type, canned }} groupId={currentGroup} onClose={closeModal} />;
  return (
    <DeleteCannedResponseModal
      kind="chat"
      onConfirm={() => remove({ cannedResponseId: canned.id })}
      onClose={closeModal}
    />
  );
}

/**
 * Shows how many names there are and lists them in a tooltip; an empty list gives no badge at all.
 * The tabIndex lets the badge take keyboard focus. The names serve as React keys, so they need to
 * be distinct.
 */
function CannedResponseTagsBadge({ icon, noun, names }: { icon: IconComponent; noun: string; names: string[] }) {
  if (names.length === 0) return null;
  // Two names with the noun "tag" give "2 tags". The no-break space keeps the number and the noun
  // on one line.
  const text = `${names.length}\u00a0${plural(names.length, noun, `${noun}s`)}`;
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      triggerRenderer={
        <CardBadge icon={icon} tabIndex={0}>
          {text}
        </CardBadge>
      }
    >
      {names.map((name) => (
        <div key={name}>{name}</div>
      ))}
    </Tooltip>
  );
}

function ChatCannedResponsesList() {
  // What is left of the slice goes into actions, from which openModal, setCurrentGroup and
  // setFilters are used below.
  const { currentModal, currentGroup, filters, ...actions } = useAutomationsStore((state) => state.cannedChats);
  const [search, setSearch] = useState("");
  const teams = useChatAccessOptions();
  const findAuthor = useChatAuthors();
  // Team keys are strings while a response's group_id is a number, hence Number here and String in
  // the badge's lookup further down.
  const { list, responses } = useCannedResponsesOfTeams(teams.map(({ key }) => Number(key)));
  const configs = autotagsQuery.useQuery();
  // The auto-tags have to be attached before filtering, because both filterChatResponses and the
  // cards read canned.autotags.tags.
  const all = attachAutotags(responses, useCachedEntities<AutotagConfig>(configs.data, autotagsKeys.get));
  // Without its auto-tags, an edited response would be saved as having none.
  const query = configs.data ? list : configs;

  // Resets the three things that isFiltered looks at: search, team and filters. Leaving one out
  // could keep the list marked as filtered after clearing.
  function clearFilters() {
    setSearch("");
    actions.setCurrentGroup(CHATS_ALL_TEAMS_ID);
    actions.setFilters(NO_CANNED_CHATS_FILTERS);
  }

  return (
    <CannedResponsesList
      query={query}
      total={all.length}
      results={filterChatResponses(all, currentGroup, search, filters)}
      search={search}
      onSearch={setSearch}
      filters={
        <>
          <ChatsTeamFilterPicker currentTeam={currentGroup} onTeamChange={actions.setCurrentGroup} />
          <CannedChatsFilterMenu />
        </>
      }
      isFiltered={search !== "" || currentGroup !== CHATS_ALL_TEAMS_ID || hasFilters(filters)}
      onClearFilters={clearFilters}
      onCreate={openCreateModal}
      getId={({ id }) => id}
      renderCard={(canned) => {
        // With a single team the badge would tell nothing, so team is then false and no badge is
        // drawn. A group that is not among the teams gives undefined, with the same result.
        const team = teams.length > 1 && teams.find(({ key }) => key === String(canned.group_id));
        // A response's tags mix shortcuts with events. For "hi" and "event:chat-started",
        // getShortcuts returns "hi" and the event ends up here, shown by its readable name.
        const events = canned.tags.filter(isCannedResponseEvent).map((event) => CANNED_RESPONSE_EVENT_NAMES[event]);
        return (
          <CannedResponseCard
            id={canned.id}
            shortcuts={getShortcuts(canned)}
            isActive={currentModal?.canned?.id === canned.id}
            onAction={(type) => actions.openModal({ type, canned })}
            origin={
              <>
                <Icon
                  source={canned.is_private ? LockBlack : People}
                  size="small"
                  aria-label={canned.is_private ? "Private" : "Shared"}
                />
                <AuthorAvatar author={findAuthor(canned.author_id)} size="3xs" />
                {canned.modified_at && `Modified: ${formatDay(canned.modified_at)}`}
              </>
            }
            badges={
              <>
                {team && <CardBadge icon={UsersGroup}>{team.name}</CardBadge>}
                <CannedResponseTagsBadge icon={Automation} noun="event" names={events} />
                <CannedResponseTagsBadge icon={Tag} noun="tag" names={canned.autotags.tags} />
              </>
            }
          >
            {canned.text}
          </CannedResponseCard>
        );
      }}
    />
  );
}
