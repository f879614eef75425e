/*
 * Draws the filter controls of the webhook form for the kinds that the chosen trigger allows. The
 * controls keep no state of their own: they read one shared filter state and report just the
 * fields that change, which the parent merges. A common frame gives each control a checkbox and
 * shows its options while that is ticked. Unticking changes only the flag, so earlier choices are
 * back when the filter is switched on again.
 */
import type { ReactNode } from "react";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Picker } from "@/design-system/picker/Picker";
import { isRealOption } from "@/design-system/picker/picker.types";
import { useCachedEntities } from "@/foundation/query/hooks";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery } from "@/services/configuration/agents/agents.list";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { WebhookFilterKind } from "@/services/configuration/webhooks/webhooks.types";
import styles from "./NewWebhook.module.css";
import { SOURCE_TYPES, type WebhookFilterState } from "./webhook-filters";

interface FilterProps {
  state: WebhookFilterState;
  /**
   * Takes only the changed fields. The parent merges them one level deep, so a nested value such
   * as sourceTypes has to be passed whole.
   */
  onChange: (changes: Partial<WebhookFilterState>) => void;
}

/**
 * The const assertion keeps the keys as literal types, which lets a found author's key be stored
 * as authorType.
 */
const AUTHORS = [
  { key: "customer", name: "Customers" },
  { key: "agent", name: "Teammates and AI agents" },
] as const;

const PRESENCE_MODES = [
  { key: "include", name: "Chats with any of them" },
  { key: "exclude", name: "Chats without them" },
];

function AuthorTypeFilter({ state, onChange }: FilterProps) {
  return (
    <Filter
      label="Who wrote the message"
      checked={state.authorTypeEnabled}
      onToggle={(authorTypeEnabled) => onChange({ authorTypeEnabled })}
    >
      <KeyPicker
        ariaLabel="Author"
        searchMode="never"
        options={[...AUTHORS]}
        selectedKey={state.authorType}
        onChange={(key) => {
          // Looking the key up narrows it to a known author without a cast. A key that isn't in
          // the list changes nothing.
          const author = AUTHORS.find((known) => known.key === key);
          if (author) onChange({ authorType: author.key });
        }}
      />
    </Filter>
  );
}

/**
 * The sources form a sparse map, in which a missing key means not ticked. Each change copies the
 * map first: ticking telegram on { sms: true } gives { sms: true, telegram: true }.
 */
function SourceTypeFilter({ state, onChange }: FilterProps) {
  return (
    <Filter
      label="Where the chat came from"
      checked={state.sourceTypeEnabled}
      onToggle={(sourceTypeEnabled) => onChange({ sourceTypeEnabled })}
    >
      {SOURCE_TYPES.map(({ key, name }) => (
        <Checkbox
          key={key}
          checked={state.sourceTypes[key] ?? false}
          onChange={({ target }) => onChange({ sourceTypes: { ...state.sourceTypes, [key]: target.checked } })}
        >
          {name}
        </Checkbox>
      ))}
    </Filter>
  );
}

function OnlyMyChatsFilter({ state, onChange }: FilterProps) {
  return (
    <Filter
      label="Only chats that I take part in"
      checked={state.onlyMyChats}
      onToggle={(onlyMyChats) => onChange({ onlyMyChats })}
    />
  );
}

function ChatPresenceFilter({ state, onChange }: FilterProps) {
  const agents = useCachedEntities<ConfigurationAgent>(agentsQuery.useQuery().data, agentsKeys.get);
  // map has already made a new array, so sorting in place leaves the agents' own list alone. The
  // id is shown as second text, which tells people with the same name apart.
  const options = agents
    .map(({ id, name }) => ({ key: id, name, secondaryText: id }))
    .sort((a, b) => a.name.localeCompare(b.name));
  // Once there is an id, a second picker asks whether these people are included or excluded. That
  // choice applies to the ids only; the checkbox for AI agents is a flag of its own.
  const ids = state.chatPresenceUserIds;
  return (
    <Filter
      label="Who takes part in the chat"
      checked={state.chatPresenceEnabled}
      onToggle={(chatPresenceEnabled) => onChange({ chatPresenceEnabled })}
    >
      <Checkbox
        checked={state.chatPresenceMyBots}
        onChange={({ target }) => onChange({ chatPresenceMyBots: target.checked })}
      >
        Any AI agent of the workspace
      </Checkbox>
      <Picker
        mode="multi"
        labelText="Teammates"
        placeholder="Select teammates"
        listFullWidth
        options={options}
        selected={options.filter(({ key }) => ids.includes(key))}
        onSelect={(chosen) =>
          onChange({ chatPresenceUserIds: (chosen ?? []).filter(isRealOption).map(({ key }) => key) })
        }
      />
      {ids.length > 0 && (
        <KeyPicker
          ariaLabel="How teammates count"
          searchMode="never"
          options={PRESENCE_MODES}
          selectedKey={state.chatPresenceUseExclude ? "exclude" : "include"}
          onChange={(key) => onChange({ chatPresenceUseExclude: key === "exclude" })}
        />
      )}
    </Filter>
  );
}

interface FilterFrameProps {
  label: string;
  checked: boolean;
  onToggle: (isOn: boolean) => void;
  children?: ReactNode;
}

/**
 * The options are mounted only while the box is ticked. A filter that is a plain yes or no passes
 * no children and gets no empty options block.
 */
function Filter({ label, checked, onToggle, children }: FilterFrameProps) {
  return (
    <div className={styles.filter}>
      <Checkbox checked={checked} onChange={({ target }) => onToggle(target.checked)}>
        {label}
      </Checkbox>
      {checked && children && <div className={styles.filter__options}>{children}</div>}
    </div>
  );
}

/** In their order. Kinds without a control are left out. */
const FILTERS = [
  { kind: WebhookFilterKind.AuthorType, Control: AuthorTypeFilter },
  { kind: WebhookFilterKind.SourceType, Control: SourceTypeFilter },
  { kind: WebhookFilterKind.OnlyMyChats, Control: OnlyMyChatsFilter },
  { kind: WebhookFilterKind.ChatPresence, Control: ChatPresenceFilter },
];

/**
 * Goes through FILTERS rather than allowedKinds, so the order on screen doesn't depend on the
 * trigger: with ["chat_presence", "author_type"] allowed, the author filter still comes first.
 */
export function WebhookFilterFields({ allowedKinds, ...props }: FilterProps & { allowedKinds: readonly string[] }) {
  return FILTERS.filter(({ kind }) => allowedKinds.includes(kind)).map(({ kind, Control }) => (
    <Control key={kind} {...props} />
  ));
}
