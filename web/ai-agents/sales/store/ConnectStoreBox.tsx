/*
 * Offers the way to connect a store to an agent. With known stores the viewer picks one and
 * submits it for assignment; without any, an address is typed and handed to the page for adding a
 * website. Both forms take their data and actions from a single useStoreOptions call in
 * ConnectStoreBox. They stay visible but disabled for viewers who can't manage agents.
 */
import { useState } from "react";
import { z } from "zod";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { TextField } from "@/design-system/form/bound-fields";
import { Form } from "@/design-system/form/Form";
import { requiredText } from "@/design-system/form/field-schemas";
import { InlineForm } from "@/design-system/form/InlineForm";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Picker } from "@/design-system/picker/Picker";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { WEBSITE_PATTERN } from "@/foundation/validation/links";
import { Add } from "@/icons/lib/Add";
import { World } from "@/icons/lib/World";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { toWebsiteHostname } from "@/services/websites/ensure-website-has-https";
import styles from "./Store.module.css";
import { useStoreOptions } from "./use-store-options";

/**
 * Follows the hook's return type, so both forms can take its whole result as their props.
 */
type StoreOptions = ReturnType<typeof useStoreOptions>;

function StorePicker({ storeOptions, isAssigning, ...options }: StoreOptions) {
  // A local choice that saves nothing until the form is submitted. It is undefined at first, and
  // again if the picker reports an empty selection, which disables the button.
  const [chosenUuid, setChosenUuid] = useState<string>();
  const canManage = useCanManageAiAgents();
  // The submit handler checks for a choice and for an assignment under way, so a repeated submit
  // doesn't assign twice. Reaching the end of the list calls onListEndReached.
  return (
    <Form
      noValidate
      className={styles.connect}
      onSubmit={() => void (chosenUuid && !isAssigning && options.assignWebsite(chosenUuid))}
    >
      <Picker
        ariaLabel="Store"
        placeholder="Select store"
        size="large"
        placement="bottom"
        searchMode="never"
        hideClearButton
        listFullWidth
        className={styles.connect__field}
        disabled={!canManage || isAssigning}
        options={storeOptions}
        selected={storeOptions.filter(({ key }) => key === chosenUuid)}
        onSelect={(chosen) => setChosenUuid(chosen?.[0]?.key)}
        virtuosoProps={{ endReached: options.onListEndReached }}
        footerItem={{
          leftNode: <Icon source={Add} size="small" />,
          children: "Connect new store",
          // Wrapped so that no click argument is passed on: openAddWebsitePage takes an address as
          // its first parameter, as StoreAddress uses it.
          onClick: () => options.openAddWebsitePage(),
        }}
      />
      <Button kind="primary" size="lg" type="submit" loading={isAssigning} disabled={!canManage || !chosenUuid}>
        Connect store
      </Button>
    </Form>
  );
}

/**
 * The order matters. Text is required first, then reduced to a hostname, and the pattern is tested
 * on that hostname, not on what was typed. The submit handler receives the hostname as well.
 */
const schema = z.object({
  url: requiredText("Enter your store's address.")
    .transform(toWebsiteHostname)
    .refine((hostname) => WEBSITE_PATTERN.test(hostname), "Enter a valid address, such as yourstore.com."),
});

function StoreAddress({ openAddWebsitePage }: StoreOptions) {
  const canManage = useCanManageAiAgents();
  // Errors wait for the first submit, so a half-typed address isn't marked as wrong.
  const form = useSchemaForm({ schema, saved: { url: "" }, mode: "onSubmit" });
  // Submitting only opens another page with the address and saves nothing here, so isSaving is
  // fixed to false. The right to manage agents is added to the form's own check.
  return (
    <InlineForm
      form={{ isSaving: false, canSubmit: (when) => canManage && form.canSubmit(when) }}
      className={styles.connect__field}
      submitLabel="Connect store"
      onSubmit={form.handleSubmit(({ url }) => openAddWebsitePage(url))}
    >
      <TextField
        control={form.control}
        name="url"
        aria-label="Store website"
        placeholder="yourstore.com"
        inputMode="url"
        autoCapitalize="none"
        icon={{ source: World, place: "left" }}
        disabled={!canManage}
      />
    </InlineForm>
  );
}

/** Chooses the store that an AI agent sells in. */
export function ConnectStoreBox({ agentId }: { agentId: string }) {
  const options = useStoreOptions(agentId);
  // Loading and failure are checked before the number of stores. Otherwise a list that is still
  // empty because it hasn't arrived would bring up the address field, as if there were no stores.
  function renderForm() {
    if (options.isLoading) return <SkeletonText animated width="100%" height={40} />;
    if (options.hasFailed) {
      return (
        <Alert kind="error" variant="inline" primaryButton={{ children: "Try again", onClick: options.retry }}>
          Couldn't load your stores.
        </Alert>
      );
    }
    return options.storeOptions.length > 0 ? <StorePicker {...options} /> : <StoreAddress {...options} />;
  }
  return (
    <section aria-label="Connect store" className={styles.box}>
      <div>
        <Heading as="h2" size="md">
          Turn conversations into <span className={styles.accent}>sales</span>
        </Heading>
        <Text as="div" className={styles.secondary}>
          Connect your store so AI Agent can recommend products and help shoppers buy
        </Text>
      </div>
      {renderForm()}
    </section>
  );
}
