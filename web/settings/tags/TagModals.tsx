/*
 * Provides the dialogs for creating, editing and deleting chat and ticket tags. The settings store
 * holds which dialog is open, for which tag and team; the two exported components read it and
 * render the matching dialog or nothing. Creating runs in a fixed order: write the tag, record the
 * event, then move to the tab that lists it, so a failed write stops the rest. Chat tags learn of
 * a duplicate from the server, ticket tags from a check in the form.
 */
import { useState } from "react";
import { useLocation, useNavigate } from "react-router";
import { z } from "zod";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { MultiPickerField, TextField, useBoundField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { useCreateAnother } from "@/design-system/form-modal/use-create-another";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Delete } from "@/icons/lib/Delete";
import { TicketsTeamInputPicker } from "@/people/pickers/TicketsTeamInputPicker";
import { useChatAccessOptions } from "@/people/pickers/use-chat-team-options";
import { track } from "@/services/analytics/analytics.instance";
import { ConfigurationApiError, ConfigurationApiErrorType } from "@/services/configuration/configuration-api.error";
import type { ChatTag } from "@/services/configuration/tags.types";
import { deleteChatTag, updateChatTag, useCreateChatTag } from "@/services/configuration/tags.update";
import type { TicketTag } from "@/services/fernholt/help-desk.types";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { deleteTicketTag, useCreateTicketTag } from "@/services/fernholt/tags/tags.update";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { TAGS_CHAT_MODAL, TAGS_TICKET_MODAL, TICKETS_ALL_TEAMS_ID } from "@/stores/settings/settings-modals";
import { useSettingsModals } from "@/stores/settings/use-settings-modals";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import type { TagKind } from "./tags.tabs";

const MAX_NAME_LENGTH = 50;
const DUPLICATE = "Tag already exists. Use another name or edit existing one.";
/**
 * Shared by both schemas, so chat and ticket tags have the same limit: 50 characters pass, 51
 * don't.
 */
const tagName = requiredText("Enter a tag name.").max(MAX_NAME_LENGTH, `Use at most ${MAX_NAME_LENGTH} characters.`);
const NAME_FIELD = { labelText: "Tag name", placeholder: "Enter tag name" };

const CREATE_TEXTS = {
  submitLabel: "Create tag",
  successMessage: "Tag created.",
  errorMessage: "Couldn't create tag.",
};
/**
 * The error text comes from getUnsavedMessage, with the plain sentence handed over as its second
 * argument.
 */
const EDIT_TEXTS = {
  submitLabel: "Update tag",
  successMessage: "Tag updated.",
  errorMessage: getUnsavedMessage("tag", "Couldn't update tag."),
};

/**
 * Reads the store through getState and not a hook, so it can be called from an event handler or
 * outside a component.
 */
export function openCreateTagModal(kind: TagKind): void {
  const { chatTags, ticketTags: tickets } = useSettingsStore.getState();
  if (kind === "chat") chatTags.openModal({ type: TAGS_CHAT_MODAL.CREATE });
  else tickets.openModal({ type: TAGS_TICKET_MODAL.CREATE });
}

/** A tag can be created from either tab, and is then shown in its own. */
function useShowList(path: string): () => void {
  const navigate = useNavigate();
  const { pathname } = useLocation();
  // Stays put when the path already begins with the list's own, which keeps the current address
  // and its query; otherwise it navigates there.
  return () => void (pathname.startsWith(path) || navigate(path));
}

/**
 * onConfirm and onClose pass straight through to ConfirmModal. The callback has to return its
 * promise, as the messages depend on how it ends.
 */
function DeleteTagModal({ name, ...modal }: { name: string; onConfirm: () => Promise<void>; onClose: () => void }) {
  return (
    <ConfirmModal
      {...modal}
      title={`Delete the tag "${name}"?`}
      kind="destructive"
      icon={Delete}
      confirmLabel="Delete tag"
      successMessage="Tag deleted."
      errorMessage="Couldn't delete tag."
    >
      This tag will be removed from all conversations it was added to.
    </ConfirmModal>
  );
}

export function ChatTagModals() {
  const { currentModal, currentTeam, closeModal } = useSettingsModals("chatTags");
  if (!currentModal) return null;
  const { type, tag } = currentModal;
  // Any type but DELETE comes here; whether the dialog edits or creates depends on the tag alone.
  if (type !== TAGS_CHAT_MODAL.DELETE) return <ChatTagModal tag={tag} teamId={currentTeam} onClose={closeModal} />;
  // Without a tag there is nothing to confirm, so nothing is shown.
  return tag && <DeleteTagModal name={tag.name} onConfirm={() => deleteChatTag(tag)} onClose={closeModal} />;
}

/**
 * An empty selection is refused, so a chat tag can't be saved without a group.
 */
const chatTagSchema = z.object({ tag: tagName, group_ids: z.array(z.string()).min(1, "Select at least one team.") });

/** Edits the given tag's teams, or creates a tag for the list's team. */
function ChatTagModal({ tag, teamId, onClose }: { tag?: ChatTag; teamId: number; onClose: () => void }) {
  // With fewer than two options the picker isn't rendered, and group_ids keeps its saved value.
  const teams = useChatAccessOptions();
  // The picker works with strings, so the ids are converted here and back in save. A new tag
  // starts with the list's team: 3 gives ["3"], and a negative id is raised to 0, giving ["0"]. An
  // existing tag keeps its own groups.
  const saved = { tag: tag?.name ?? "", group_ids: (tag?.group_ids ?? [Math.max(teamId, 0)]).map(String) };
  const form = useSchemaForm({ schema: chatTagSchema, saved });
  // Turned off for an edit, which has no next tag to go on to.
  const createAnother = useCreateAnother(!tag);
  const { mutateAsync: create } = useCreateChatTag();
  const showList = useShowList(SettingsPaths.TAGS_CHAT);

  async function save(values: typeof saved) {
    const group_ids = values.group_ids.map(Number);
    // An edit changes only the groups, so the name is taken from the tag and not from its disabled
    // field. The former groups go along as the second argument. Returning here also skips the
    // tracking and the change of tab.
    if (tag) return updateChatTag({ name: tag.name, group_ids }, tag.group_ids);
    // A rejection leaves save at this point and reaches getFieldErrors, which puts the duplicate
    // message on the name field.
    await create({ name: values.tag, group_ids });
    track().tagCreated({ location: "chats", is_creating_another_tag: createAnother.resetAfterSubmit });
    showList();
  }

  return (
    <FormModal
      {...(tag ? EDIT_TEXTS : CREATE_TEXTS)}
      {...createAnother}
      form={form}
      title={tag ? "Edit tag" : "Create chat tag"}
      submitWhen="valid-and-changed"
      getFieldErrors={(error) =>
        error instanceof ConfigurationApiError && error.errorType === ConfigurationApiErrorType.AlreadyExists
          ? { tag: DUPLICATE }
          : undefined
      }
      onSubmit={save}
      onClose={onClose}
    >
      <TextField control={form.control} name="tag" {...NAME_FIELD} disabled={tag !== undefined} />
      {teams.length > 1 && (
        <MultiPickerField
          control={form.control}
          name="group_ids"
          labelText="Available to teams"
          placeholder="Search teams"
          searchMode="always"
          data-testid="teams-multi-picker"
          options={teams}
        />
      )}
    </FormModal>
  );
}

/**
 * Ticket tags have no edit dialog: a type other than CREATE can only lead to the deletion, and
 * only with a tag.
 */
export function TicketTagModals() {
  const { currentModal, currentTeam, closeModal } = useSettingsModals("ticketTags");
  if (!currentModal) return null;
  const { type, tag } = currentModal;
  if (type === TAGS_TICKET_MODAL.CREATE) return <CreateTicketTagModal teamId={currentTeam} onClose={closeModal} />;
  return tag && <DeleteTagModal name={tag.name} onConfirm={() => deleteTicketTag(tag.ID)} onClose={closeModal} />;
}

/**
 * Creates a ticket tag for one team or for all. The duplicate rule, by example: if team A has
 * "refund", then "Refund" is refused for A and for all teams but allowed for team B; if the
 * existing tag has no team, the name is refused everywhere.
 */
function CreateTicketTagModal({ teamId, onClose }: { teamId: string; onClose: () => void }) {
  // Suspends until the teams are loaded, so a Suspense boundary is needed above this dialog.
  const teams = ticketingTeams.useSuspenseAll();
  /** From before the first attempt, which may have made the tag unnoticed. */
  const [existingTags, setExistingTags] = useState<Pick<TicketTag, "name" | "teamID">[]>(ticketTags.useAll());
  // Two teams may each have a tag of one name, but not beside one for all teams.
  const schema = z
    .object({ name: tagName, teamID: z.string() })
    .refine(
      ({ name, teamID }) =>
        !existingTags.some(
          (tag) =>
            tag.name.toLowerCase() === name.toLowerCase() &&
            (!tag.teamID || [tag.teamID, TICKETS_ALL_TEAMS_ID].includes(teamID)),
        ),
      { path: ["name"], message: DUPLICATE },
    );
  const saved = { name: "", teamID: teamId };
  // Validates on every change, so a taken name shows while it is typed and not only after a
  // submit.
  const form = useSchemaForm({ schema, saved, mode: "onChange" });
  // The duplicate rule reads both fields but reports on the name, so the name is given as the
  // field that depends on the team.
  const team = useBoundField<typeof saved, string>({ control: form.control, name: "teamID" }, ["name"]);
  const createAnother = useCreateAnother();
  const { mutateAsync: create } = useCreateTicketTag();
  const showList = useShowList(SettingsPaths.TAGS_TICKET);

  async function save({ name, teamID }: typeof saved) {
    // The picker's value for all teams is only used in the form; the tag itself is saved with null
    // as its team.
    const tag = { name, teamID: teamID && teamID !== TICKETS_ALL_TEAMS_ID ? teamID : null };
    await create(tag);
    // The list was taken when the dialog opened and isn't refreshed, so the new tag is added by
    // hand. Otherwise the same name could be entered again with "Create another".
    setExistingTags([...existingTags, tag]);
    track().tagCreated({ location: "tickets", is_creating_another_tag: createAnother.resetAfterSubmit });
    // Comes last, so the user changes tab only when the tag has been created.
    showList();
  }

  return (
    <FormModal
      {...CREATE_TEXTS}
      {...createAnother}
      form={form}
      title="Create ticket tag"
      submitWhen="valid-and-changed"
      onSubmit={save}
      onClose={onClose}
    >
      <TextField control={form.control} name="name" {...NAME_FIELD} />
      <TicketsTeamInputPicker
        labelText="Available to team"
        includeAllTeamsOption
        teams={teams}
        selectedTeamId={team.value}
        onChange={team.onChange}
      />
    </FormModal>
  );
}
