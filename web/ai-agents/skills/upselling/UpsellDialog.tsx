/*
 * Edits an agent's upselling settings: the store, its discount and whether the skill is active.
 * The saved settings fill the form, the form's store uuid selects a website, and that website's
 * status decides what is shown and whether the skill can be on. Choosing a store goes through
 * chooseStore, both from the picker and on return from the consent page, so that the discount is
 * reset with it. On save, the form values are turned back into settings for the service.
 */
import { useParams, useSearchParams } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { salesSkillSettingsQuery, saveSalesSkillSettings } from "@/services/upsell/skill-settings";
import type { Website } from "@/services/websites/websites.types";
import { SkillActiveRow } from "../settings/SkillForm";
import { SKILL_WEBSITE_PARAM } from "../skill-modals";
import { ComplementaryProductsCard } from "./ComplementaryProductsCard";
import { ShopifyConnectButton } from "./ShopifyConnectButton";
import { UpsellDiscountCard } from "./UpsellDiscountCard";
import styles from "./Upselling.module.css";
import { UpsellNoStores, UpsellStorePicker } from "./UpsellStorePicker";
import { NO_DISCOUNT, toSalesSettings, toUpsellValues, type UpsellValues, upsellSchema } from "./upsell-form";
import { UpsellStoreStatus } from "./upsell-store-status";
import { useUpsellStoreStatus } from "./use-upsell-store-status";
import { useUpsellWebsites } from "./use-upsell-websites";

/**
 * Passed with each setValue in this component, so that changes made in code count as edits of the
 * form.
 */
const CHANGED = { shouldDirty: true } as const;

export function UpsellDialog({ onClose }: { onClose: () => void }) {
  const { agentId = "" } = useParams();
  // The query suspends until the settings are there, so the form below can start from them. It
  // needs a Suspense boundary above this component.
  const settings = salesSkillSettingsQuery.useSuspenseQuery(agentId).data;
  const form = useSchemaForm({ schema: upsellSchema, saved: toUpsellValues(settings) });
  const { enabled, websiteUuid } = form.watch();
  const stores = useUpsellWebsites(websiteUuid || null);
  // Undefined when no store is chosen or when the chosen one isn't among the loaded stores. Saving
  // is disabled in both cases.
  const website = stores.websites.find(({ uuid }) => uuid === websiteUuid);
  const { status, retry } = useUpsellStoreStatus(website);
  // Gates the switch, the offer cards and the saved status. The form's own "enabled" is left
  // alone, so a skill that shows as off for an unready store shows as on again once the store is
  // ready.
  const isReady = status === UpsellStoreStatus.READY;

  function chooseStore(uuid: string): void {
    // Returning from the consent page often selects the store that is already saved. Without this
    // check that would drop its discount.
    if (uuid === form.getValues("websiteUuid")) return;
    form.setValue("websiteUuid", uuid, CHANGED);
    // A discount belongs to one store, so the old id means nothing in the new one.
    form.setValue("discountId", NO_DISCOUNT, CHANGED);
  }

  // The store's consent page returns with the store that it was opened for.
  const returnedUuid = useSearchParams()[0].get(SKILL_WEBSITE_PARAM);
  // Applied once, so that the parameter doesn't override a store that the user picks later.
  useMountEffect(() => {
    if (returnedUuid) chooseStore(returnedUuid);
  });

  function save(values: UpsellValues, opened: UpsellValues): Promise<void> {
    // Saves what the switch shows: with "enabled" true but the store not ready, the status is
    // stored as inactive. The opened values are passed on without this adjustment.
    const edited = { ...values, enabled: values.enabled && isReady };
    return saveSalesSkillSettings(agentId, toSalesSettings(edited), toSalesSettings(opened));
  }

  function renderStores() {
    if (stores.isLoading) return <SkeletonText animated width="100%" height={48} />;
    // An error takes over only when there is nothing to show. Stores that did load stay usable if
    // a later request fails.
    if (stores.isError && stores.websites.length === 0) {
      return (
        <Alert kind="error" variant="inline" primaryButton={{ children: "Try again", onClick: stores.retry }}>
          Couldn't load your stores.
        </Alert>
      );
    }
    // Loading and failure have been ruled out above, so an empty list means that there are no
    // stores to choose from.
    if (stores.websites.length === 0) return <UpsellNoStores />;
    return (
      <>
        <UpsellStorePicker
          websites={stores.websites}
          selectedWebsiteUuid={websiteUuid || null}
          disabled={form.isSaving}
          hasNextPage={stores.hasNextPage}
          onSelect={chooseStore}
          onLoadMore={stores.loadMore}
        />
        {website && <StoreAccess website={website} status={status} onRetry={retry} />}
        {website && isReady && (
          <>
            <ComplementaryProductsCard website={website} />
            <UpsellDiscountCard website={website} form={form} />
          </>
        )}
      </>
    );
  }

  return (
    <FormModal
      form={form}
      title="Upsell in the cart"
      size="medium"
      submitLabel="Save changes"
      submitDisabled={!website}
      onSubmit={save}
      successMessage="Skill saved."
      errorMessage="Couldn't save skill."
      onClose={onClose}
    >
      <Text as="div">Suggest products that go with what is in the shopper's cart.</Text>
      <SkillActiveRow
        isOn={enabled && isReady}
        disabled={!isReady || form.isSaving}
        onChange={(isOn) => form.setValue("enabled", isOn, CHANGED)}
      />
      {renderStores()}
    </FormModal>
  );
}

interface StoreAccessProps {
  website: Website;
  status: UpsellStoreStatus;
  onRetry: () => void;
}

/** What keeps an AI agent out of a store. */
function StoreAccess({ website, status, onRetry }: StoreAccessProps) {
  // A ready store needs no notice here, because its offer cards are shown instead.
  switch (status) {
    case UpsellStoreStatus.READY:
      return null;
    case UpsellStoreStatus.LOADING:
      return <SkeletonText animated width="100%" height={72} />;
    case UpsellStoreStatus.ERROR:
      return (
        <Alert kind="error" variant="inline" primaryButton={{ children: "Try again", onClick: onRetry }}>
          Couldn't check the connection to your store.
        </Alert>
      );
    // Covers a store that isn't connected and one that lacks the permission. Both use the same
    // button and the same authorization, and only the wording differs.
    default: {
      const isConnected = status === UpsellStoreStatus.NEEDS_PERMISSIONS;
      return (
        <div className={styles["no-stores"]}>
          <Text as="div" className={styles.secondary}>
            {isConnected
              ? "AI Agent needs one more permission to see the products and discounts of this store."
              : "Connect this store to Shopify, so that AI Agent can see its products and discounts."}
          </Text>
          <ShopifyConnectButton website={website}>
            {isConnected ? "Update permissions" : "Connect to Shopify"}
          </ShopifyConnectButton>
        </div>
      );
    }
  }
}
