/*
 * Lets the user set up a webhook in an overlay, then shows the secret key created for it. The
 * chosen trigger decides which filters and extra data can be picked, as both lists come from its
 * record. Submitting makes the secret in the browser and registers the webhook under the manager
 * client's id. Once that succeeds, the secret goes into local state, which swaps the form for the
 * secret step. Filter and data choices live beside the form's own fields, so they are cleared by
 * hand when a trigger is picked and after a successful submit.
 */
import { countBy } from "es-toolkit";
import { type ReactNode, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { TextField, useBoundField } from "@/design-system/form/bound-fields";
import { Form } from "@/design-system/form/Form";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Picker } from "@/design-system/picker/Picker";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { Text } from "@/design-system/text/Text";
import { useOverlayActions } from "@/routing/overlay/OverlayLayout";
import { track } from "@/services/analytics/analytics.instance";
import { TRIGGERS_VERSION, webhooksQuery, webhookTriggersQuery } from "@/services/configuration/webhooks/webhooks.list";
import { MAX_WEBHOOKS_PER_TRIGGER, type WebhookTrigger } from "@/services/configuration/webhooks/webhooks.types";
import { useRegisterWebhook } from "@/services/configuration/webhooks/webhooks.update";
import { useTrackApiAccessDetailsFilled } from "../../use-track-integrations-analytics";
import styles from "../ApiAccess.module.css";
import { CreatedSecret } from "../CreatedSecret";
import { RecordOverlay } from "../RecordOverlay";
import { SecretField } from "../SecretField";
import webhookStyles from "./NewWebhook.module.css";
import { useWebhookManagerClient } from "./use-webhook-manager-client";
import { WebhookFilterFields } from "./WebhookFilterFields";
import { WebhookManagerFailure } from "./WebhookManagerFailure";
import { buildWebhookFilters, NO_FILTERS } from "./webhook-filters";
import { createWebhookSecret, webhookSchema } from "./webhook-schema";

/**
 * Starting values of the form. Their shape also types the form and the field name that the trigger
 * picker binds to.
 */
const EMPTY = { action: "", webhookUrl: "", description: "" };
const LIMIT_TEXT = `You can add up to ${MAX_WEBHOOKS_PER_TRIGGER} webhooks to each trigger. Delete a webhook using this trigger to add a new one.`;

function Section({ title, children }: { title: ReactNode; children: ReactNode }) {
  return (
    <div className={webhookStyles.section}>
      <Text as="div" size="sm" bold>
        {title}
      </Text>
      {children}
    </div>
  );
}

/** Triggers that are used up stay in the list, and say why they can't be chosen. */
function toOptions(triggers: readonly WebhookTrigger[], counts: Record<string, number>): PickerOption[] {
  // toSorted returns a new array, so the list held by the query keeps its order.
  return triggers
    .toSorted((a, b) => a.action.localeCompare(b.action))
    .map(({ action }) => {
      // A trigger with no webhook has no entry in counts and is taken as 0. It is blocked as soon
      // as its count reaches the limit, not only beyond it.
      const isUsedUp = (counts[action] ?? 0) >= MAX_WEBHOOKS_PER_TRIGGER;
      // Spreading false adds no keys, so a trigger with room left gets neither the flag nor the
      // reason.
      return { key: action, name: action, ...(isUsedUp && { disabled: true, disabledReason: LIMIT_TEXT }) };
    });
}

type WebhookForm = ReturnType<typeof useSchemaForm<typeof EMPTY>>;

/**
 * Loads the triggers and the existing webhooks itself, and writes the choice into the parent's
 * form. onChoose lets the parent drop the options that belonged to the previous trigger.
 */
function TriggerPicker({ form, managerId, onChoose }: { form: WebhookForm; managerId: string; onChoose: () => void }) {
  const triggersQuery = webhookTriggersQuery.useQuery(TRIGGERS_VERSION);
  const { data: triggers = [], isPending, isFetching, isError, error, refetch } = triggersQuery;
  // Waits for the manager client's id. Until the webhooks are there the list is empty, so no
  // trigger is shown as used up yet.
  const { data: webhooks = [] } = webhooksQuery.useQuery(managerId, { enabled: managerId !== "" });
  const { value, onChange, validation } = useBoundField<typeof EMPTY, string>({
    control: form.control,
    name: "action",
  });
  // Counts the webhooks of each trigger: two on "a" and one on "b" give { a: 2, b: 1 }.
  const options = toOptions(
    triggers,
    countBy(webhooks, ({ action }) => action),
  );
  // A chosen trigger that is not among the options, for example because the list failed to load,
  // is still shown, with its key as the name.
  const chosen = value ? (options.find(({ key }) => key === value) ?? { key: value, name: value }) : undefined;
  // Shown only when validation has no message of its own, since that one comes first in
  // errorMessage.
  const failure = isError ? `Failed to load triggers: ${error.message || "Unknown error"}` : undefined;
  return (
    <div id="chat-webhook-action">
      <Picker
        size="large"
        required
        listFullWidth
        labelText="When should the webhook be sent?"
        placeholder={isPending ? "Loading triggers..." : "Select trigger"}
        disabled={isPending || form.isSaving}
        options={options}
        selected={chosen && [chosen]}
        error={validation.error || isError}
        errorMessage={validation.errorMessage ?? failure}
        onSelect={(selected) => {
          // A selection without a first option empties the field again. onChoose runs either way,
          // because filters ticked for one trigger may not exist for the next.
          onChange(selected?.[0]?.key ?? "");
          onChoose();
        }}
      />
      {isError && (
        <Button kind="text" size="sm" loading={isFetching} onClick={() => void refetch()}>
          Try again
        </Button>
      )}
    </div>
  );
}

export function NewWebhook() {
  const { onClose, onFinish } = useOverlayActions();
  const manager = useWebhookManagerClient();
  // While there is no manager client the id is empty. canSubmit refuses that, so no webhook is
  // registered without an owner.
  const { webhookManagerClientId: managerId = "", isLoading: isManagerLoading } = manager;
  // The same query as in TriggerPicker. It is needed here too, for the filters and data that the
  // chosen trigger allows.
  const { data: triggers, isError: hasNoTriggers } = webhookTriggersQuery.useQuery(TRIGGERS_VERSION);
  const form = useSchemaForm({ schema: webhookSchema, saved: EMPTY });
  const { mutateAsync: register } = useRegisterWebhook();
  const [filterState, setFilterState] = useState(NO_FILTERS);
  const [dataKeys, setDataKeys] = useState<string[]>([]);
  // The secret must not outlive this screen: it is in no cache, store or address.
  const [secret, setSecret] = useState<string>();

  // Watched so that a new trigger renders this component again and the sections below follow it.
  const action = form.watch("action");
  // With no matching trigger both lists are empty, which hides the filter section and the data
  // section.
  const { filters: allowedFilters = [], additional_data: allowedData = [] } =
    triggers?.find((trigger) => trigger.action === action) ?? {};
  // Valid fields are not enough: the owner must be known and the triggers loaded. Triggers left
  // from an earlier load don't count once loading them has failed, as the allowed filters are read
  // from them.
  const canSubmit = form.canSubmit("valid") && !isManagerLoading && managerId !== "" && !!triggers && !hasNoTriggers;
  useTrackApiAccessDetailsFilled("webhook", canSubmit);

  function resetOptions(): void {
    setFilterState(NO_FILTERS);
    setDataKeys([]);
  }

  const submit = () =>
    form.submit({
      async onSubmit({ webhookUrl, description }) {
        // Made anew for each submit, so a second try after a failure sends a different key.
        const secretKey = createWebhookSecret();
        const filters = buildWebhookFilters(allowedFilters, filterState);
        // Keeps only keys that the current trigger offers: ticked ["a", "b"] with only "b" allowed
        // sends ["b"].
        const additionalData = dataKeys.filter((key) => allowedData.includes(key));
        // Awaited before anything else happens. If it rejects, no creation is tracked, no secret
        // is shown, and the filters and data keys stay as they were for another try.
        await register({
          url: webhookUrl,
          description,
          action,
          secret_key: secretKey,
          owner_client_id: managerId,
          type: "license",
          ...(filters && { filters }),
          ...(additionalData.length > 0 && { additional_data: additionalData }),
        });
        track().apiAccessItemCreated({ item_type: "webhook" });
        // This ends the form step: the overlay now renders the secret, and leaving it runs finish
        // instead of onClose.
        setSecret(secretKey);
        // resetAfterSubmit concerns the form; the filters and data keys are held in separate state
        // and need their own reset.
        resetOptions();
      },
      resetAfterSubmit: true,
      errorMessage: "Failed to create webhook.",
    });

  // Runs from the secret step's own close action and from leaving the overlay in that step, so
  // both ways count as a completed creation.
  function finish(): void {
    track().apiAccessCreationCompleted({ item_type: "webhook" });
    onFinish();
  }

  return (
    <RecordOverlay
      title="Create webhook"
      item="webhook"
      isFormStep={secret === undefined}
      isDirty={form.isDirty}
      isPending={form.isSaving}
      onLeave={secret === undefined ? onClose : finish}
    >
      {secret !== undefined ? (
        <CreatedSecret title="Webhook created!" warningTitle="Save your secret key now" onClose={finish}>
          <SecretField
            label="Secret key"
            value={secret}
            description="Every request of this webhook carries it, so that your server can tell it from a forged one."
          />
        </CreatedSecret>
      ) : (
        <Form noValidate labelText="Configure webhook" className={styles.form} onSubmit={submit}>
          <Section title="Webhook trigger">
            <TriggerPicker form={form} managerId={managerId} onChoose={resetOptions} />
          </Section>
          {allowedFilters.length > 0 && (
            <Section title="This trigger can also be filtered by:">
              <WebhookFilterFields
                allowedKinds={allowedFilters}
                state={filterState}
                onChange={(changes) => setFilterState((state) => ({ ...state, ...changes }))}
              />
            </Section>
          )}
          {allowedData.length > 0 && (
            <Section title="Additional data to be sent with this webhook:">
              {allowedData.map((key) => (
                <Checkbox
                  key={key}
                  checked={dataKeys.includes(key)}
                  onChange={({ target }) =>
                    setDataKeys((keys) => (target.checked ? [...keys, key] : keys.filter((other) => other !== key)))
                  }
                >
                  {key}
                </Checkbox>
              ))}
            </Section>
          )}
          <Section title="Webhook URL">
            <TextField
              control={form.control}
              name="webhookUrl"
              labelText="Where should we send the data?"
              placeholder="https://example.com/webhooks/ruxo"
              autoComplete="off"
              spellCheck={false}
              disabled={form.isSaving}
            />
          </Section>
          <Section
            title={
              <>
                Webhook description <span className={webhookStyles.optional}>(optional)</span>
              </>
            }
          >
            <TextField
              control={form.control}
              name="description"
              aria-label="Webhook description"
              placeholder="Enter webhook description"
              autoComplete="off"
              disabled={form.isSaving}
            />
          </Section>
          <WebhookManagerFailure manager={manager} />
          <div>
            <Button kind="primary" type="submit" loading={form.isSaving} disabled={!canSubmit}>
              Create webhook
            </Button>
          </div>
        </Form>
      )}
    </RecordOverlay>
  );
}
