/*
 * Shows the dialog that creates, edits or copies a canned response for chats. A stored response is
 * turned into form values, and on submit the values become a request for the response, followed
 * where needed by a second request for its autotags. The two saves can fail separately, so the
 * saving hook remembers a response that it has created until its tags are stored too. Changing the
 * team swaps the autotags, which the dialog remembers for each team until a save succeeds.
 */
import { isEqual, partition } from "es-toolkit";
import { useRef, useState } from "react";
import { z } from "zod";
import { MultiPickerField, useBoundField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { useCreateAnother } from "@/design-system/form-modal/use-create-another";
import { Picker } from "@/design-system/picker/Picker";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { Text } from "@/design-system/text/Text";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { LockBlack } from "@/icons/lib/LockBlack";
import { People } from "@/icons/lib/People";
import { useChatAccessOptions } from "@/people/pickers/use-chat-team-options";
import { useCurrentAgentEmail } from "@/services/accounts/use-current-agent";
import { saveAutotagConfig } from "@/services/ai-agents/autotags/autotags.update";
import { track } from "@/services/analytics/analytics.instance";
import {
  CANNED_RESPONSE_EVENT_NAMES,
  isCannedResponseEvent,
} from "@/services/configuration/canned-responses/canned-response-events";
import {
  useCreateCannedResponse,
  useUpdateCannedResponse,
} from "@/services/configuration/canned-responses/canned-responses.update";
import { chatTagsQuery } from "@/services/configuration/tags.list";
import type { ChatCannedResponse } from "@/stores/automations";
import { getDialogTexts } from "./dialog-texts";
import { ResponseTextField } from "./ResponseTextField";
import { ShortcutsPicker, shortcutsSchema } from "./ShortcutsPicker";

const MAX_AUTOTAGS = 10;
const AUTOTAGS_ADD_ERROR = "Failed to add autotags for given canned response.";
const AUTOTAGS_UPDATE_ERROR = "Failed to update autotags for given canned response.";
const EVENT_OPTIONS = Object.entries(CANNED_RESPONSE_EVENT_NAMES).map(([key, name]) => ({ key, name }));
const VISIBILITIES = [
  { id: "Shared", label: "Shared", icon: People },
  { id: "Private", label: "Private", icon: LockBlack },
];

/**
 * A response needs at least one shortcut or one suggestion event; either is enough. The error is
 * placed at the shortcuts although the suggestions can settle it too, which is why the suggestions
 * field names "shortcuts" in its `deps`.
 */
const schema = z
  .object({
    visibility: z.string(),
    group: z.number(),
    response: requiredText("Enter the response's text."),
    shortcuts: shortcutsSchema,
    suggestions: z.array(z.string()),
    autotags: z.array(z.string()).max(MAX_AUTOTAGS),
  })
  .refine(({ shortcuts, suggestions }) => shortcuts.length + suggestions.length > 0, {
    path: ["shortcuts"],
    message: "Add a shortcut, or choose when to suggest the response.",
  });
type Values = z.input<typeof schema>;

/**
 * A stored response keeps typed shortcuts and event keys in a single `tags` array. They are split
 * here for two fields, and `toRequest` joins them again. A negative team becomes 0, so -1 opens
 * the form with group 0.
 */
function toValues(canned: ChatCannedResponse | undefined, groupId: number): Values {
  const [suggestions, shortcuts] = partition(canned?.tags ?? [], (tag): boolean => isCannedResponseEvent(tag));
  return {
    visibility: canned?.is_private ? "Private" : "Shared",
    group: Math.max(groupId, 0),
    response: canned?.text ?? "",
    shortcuts,
    suggestions,
    autotags: canned?.autotags.tags ?? [],
  };
}

/**
 * Leaves out the autotags, which are saved by a request of their own. Shortcuts come first in
 * `tags`, whatever their order was when loaded.
 */
const toRequest = ({ visibility, group, response, shortcuts, suggestions }: Values) => ({
  text: response,
  tags: [...shortcuts, ...suggestions],
  group_id: group,
  is_private: visibility === "Private",
});

/** The response was saved, but its tags weren't. The message is for the user. */
class AutotagsError extends Error {}

/** Once a response has been created the dialog edits it, so that a second try doesn't create it again. */
function useSaveCannedResponse(edited: ChatCannedResponse | undefined) {
  const { mutateAsync: create } = useCreateCannedResponse();
  const { mutateAsync: update } = useUpdateCannedResponse();
  // A ref, as it is read and written across awaits and nothing on screen depends on it.
  const createdId = useRef<number>(undefined);

  // `opened` holds the values that the form was opened with.
  return async (values: Values, opened: Values) => {
    const { group, suggestions, autotags } = values;
    const body = toRequest(values);
    // Read once before saving, so it still tells below whether this attempt created the response.
    // If a create returned 12 and the autotags then failed, the next attempt finds 12 here and
    // updates it.
    const storedId = edited?.id ?? createdId.current;
    const { id } = await (storedId === undefined
      ? create({ create: body })
      : update({ update: { ...body, id: storedId }, opened: edited && toRequest(opened) }));
    // Set before the autotags are saved, so that it is still there if that step throws.
    createdId.current = id;
    // Tracks only the attempt that creates the response, not a retry or an edit.
    if (storedId === undefined) {
      const canned_response_type = suggestions.length > 0 ? "suggested" : "manual";
      track().cannedResponseSaved({
        location: "settings_chats",
        is_private_canned: body.is_private,
        canned_response_type,
      });
    }
    const canned_id = String(id);
    // Compares with the team that the response is stored under; a new or copied response has none.
    const hasOtherTeam = edited !== undefined && group !== edited.group_id;
    // Skips the request if nothing changed, such as for a new response without autotags. A move to
    // another team saves even equal tags, because the configuration carries the team's id. The
    // comparison minds the order, so ["a", "b"] and ["b", "a"] count as a change.
    if (hasOtherTeam || !isEqual(autotags, edited?.autotags.tags ?? [])) {
      try {
        await saveAutotagConfig(
          { canned_id, tags: autotags, group_id: String(group) },
          // Each team has tags of its own.
          { isNew: storedId === undefined, opened: hasOtherTeam ? undefined : edited?.autotags.tags },
        );
      } catch (cause) {
        // Tells the dialog that the response itself went through; `errorMessage` shows this text
        // instead of the general one. The original error is kept as the cause.
        throw new AutotagsError(edited ? AUTOTAGS_UPDATE_ERROR : AUTOTAGS_ADD_ERROR, { cause });
      }
    }
    // Reached only when both steps are done. Without it, creating another response in the same
    // dialog would overwrite the one just saved.
    createdId.current = undefined;
  };
}

interface ChatCannedResponseModalProps {
  type?: "create" | "edit" | "copy";
  /**
   * The response to start from, for an edit or a copy. Its team takes precedence over `groupId`.
   */
  canned?: ChatCannedResponse;
  /** The team of a new response; a negative one stands for the general team. */
  groupId: number;
  onClose: () => void;
}

export function ChatCannedResponseModal({ type = "create", canned, groupId, onClose }: ChatCannedResponseModalProps) {
  const teams = useChatAccessOptions();
  const wantedId = canned?.group_id ?? groupId;
  // A new response is for a team that its author may pick. Who has a single one has no choice.
  const isKept = type === "edit" || teams.length <= 1 || teams.some(({ key }) => key === String(wantedId));
  // If team 7 is wanted but only 3 and 5 are offered, the form opens with team 3. `teams[0]`
  // exists whenever it is read, since a list of none or one keeps the wanted team.
  const form = useSchemaForm({ schema, saved: toValues(canned, isKept ? wantedId : Number(teams[0]?.key)) });
  const { control } = form;
  const visibility = useBoundField<Values, string>({ control, name: "visibility" });
  const group = useBoundField<Values, number>({ control, name: "group" });
  // Watched, so that the counter and the limit follow each choice.
  const autotags = form.watch("autotags");
  // Follows the chosen team, so another team loads its own tags.
  const teamTags = chatTagsQuery.useQuery({ filters: { group_ids: [group.value] } });
  // One map for the dialog's lifetime, changed in place. It needs no render of its own, since
  // changing the form's fields causes one.
  const [autotagsByTeam] = useState(() => new Map<number, string[]>());
  // A copy passes undefined and is therefore saved as a new response, although `canned` is set.
  const save = useSaveCannedResponse(type === "edit" ? canned : undefined);
  const texts = getDialogTexts("chat", type);
  // At the limit only tags that aren't chosen are disabled, so chosen ones can still be taken off.
  const isFull = autotags.length >= MAX_AUTOTAGS;
  // Made private by anybody else, it would be gone for the whole team, and for them too.
  const agentId = useCurrentAgentEmail();
  const canChangeVisibility = type !== "edit" || canned?.author_id === agentId;

  // Autotags belong to a team. With "vip" chosen for team 1, a switch to team 2 starts with none,
  // and switching back brings "vip" again.
  function changeTeam(teamId: number) {
    // Has to come first, while `group.value` and `autotags` still belong to the team being left.
    autotagsByTeam.set(group.value, autotags);
    group.onChange(teamId);
    form.setValue("autotags", autotagsByTeam.get(teamId) ?? [], { shouldDirty: true });
  }

  // The remembered autotags are cleared only after a successful save, so a failed one loses
  // nothing. The autotag options join the team's tags with the chosen ones, so a chosen tag stays
  // visible even if the team's list lacks it or couldn't be loaded; the set drops duplicates.
  return (
    <FormModal
      {...texts}
      {...useCreateAnother(type === "create")}
      form={form}
      size="medium"
      submitWhen="valid-and-changed"
      errorMessage={(error) => (error instanceof AutotagsError ? error.message : texts.errorMessage(error))}
      onSubmit={(values, opened) => save(values, opened).then(() => autotagsByTeam.clear())}
      onClose={onClose}
    >
      {canChangeVisibility && (
        <SegmentedControl
          aria-label="Visibility"
          fullWidth
          buttons={VISIBILITIES}
          currentId={visibility.value}
          onButtonClick={(id) => visibility.onChange(id)}
        />
      )}
      {teams.length > 1 && (
        <Picker
          labelText="Available to team"
          placeholder="Search team"
          searchMode="always"
          hideClearButton
          options={teams}
          selected={teams.filter(({ key }) => key === String(group.value))}
          onSelect={(chosen) => changeTeam(Number(chosen?.[0]?.key ?? 0))}
        />
      )}
      <ResponseTextField control={control} name="response" />
      <ShortcutsPicker control={control} name="shortcuts" kind="chat" />
      <Text as="div">
        <b>Automation</b> (optional)
      </Text>
      <MultiPickerField
        control={control}
        name="suggestions"
        deps={["shortcuts"]}
        labelText="Suggest response when"
        labelAdornment={<LabelInfoTooltip content="Receive response suggestions while talking to your customer." />}
        ariaLabel="Suggested responses picker"
        placeholder="Select events"
        searchMode="never"
        hideClearButton
        options={EVENT_OPTIONS}
      />
      <MultiPickerField
        control={control}
        name="autotags"
        labelText="Add tags"
        labelAdornment={<LabelInfoTooltip content="Automatically assign tags to the chat in which canned was used." />}
        labelRightNode={`${autotags.length}/${MAX_AUTOTAGS} tags`}
        ariaLabel="Autotags picker"
        placeholder="Select tags"
        description={teamTags.isError && "Couldn't load this team's tags."}
        hideClearButton
        disabled={teamTags.isLoading}
        options={[...new Set([...(teamTags.data ?? []).map(({ name }) => name), ...autotags])].map((name) => ({
          key: name,
          name,
          disabled: isFull && !autotags.includes(name),
        }))}
      />
    </FormModal>
  );
}
