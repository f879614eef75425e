/*
 * Lets the user choose the source of the recommended products from a group of cards that work on
 * one shared form. Each card takes its common props from useSourceCard and shows its details only
 * while the form's source is its own. Picking a store or typing a complete URL also sets enabled,
 * but the skill is displayed as on only if isSourceSetUp accepts the values. Nothing is saved
 * here: that is up to the owner of the form.
 */
import { isChoiceClicked } from "@/design-system/focus/go-on-to-field";
import { TextField } from "@/design-system/form/bound-fields";
import type { SchemaForm } from "@/design-system/form/use-schema-form";
import { Icon } from "@/design-system/icon/Icon";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { LinkButton } from "@/design-system/link/LinkButton";
import { OptionCard } from "@/design-system/option-card/OptionCard";
import { Picker } from "@/design-system/picker/Picker";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { HelpArticle, helpArticleUrl } from "@/foundation/links/help-article-url";
import { Add } from "@/icons/lib/Add";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import { inviteTeammates } from "@/routing/team/invite-teammates";
import { useCanInviteTeammates } from "@/services/permissions/use-can-invite-teammates";
import type { ProductCatalog, ProductFeed } from "@/services/product-catalog/product-catalogs.instance";
import { SkillActiveRow } from "../settings/SkillForm";
import {
  CatalogSource,
  type CatalogValues,
  isCompleteFeedUrl,
  isCompleteStoreUrl,
  isSourceSetUp,
  NEW_STORE,
} from "./catalog-form";
import type { ProductCatalogData } from "./use-product-catalog-data";

interface SourceCardProps {
  form: SchemaForm<CatalogValues, CatalogValues>;
}

/**
 * Setting a value from code doesn't mark the form as changed by default, so each setValue here
 * passes this option.
 */
const CHANGED = { shouldDirty: true } as const;

/**
 * Gives a card its common props. The name is the same for each source, which ties the cards into
 * one group, and watch keeps selected in step with the form.
 */
function useSourceCard({ setValue, watch, clearErrors, isSaving }: SourceCardProps["form"], source: CatalogSource) {
  return {
    name: "catalog-source",
    selected: watch("source") === source,
    disabled: isSaving,
    // The errors of both URL fields are cleared, as the field they belong to disappears with the
    // card that was left. Neither the URLs nor enabled are touched, so changing the source alone
    // doesn't turn the skill on.
    onSelect() {
      setValue("source", source, CHANGED);
      clearErrors(["newStoreUrl", "feedUrl"]);
    },
  };
}

function ShopifyStoreSourceCard({ form, stores }: SourceCardProps & { stores: readonly string[] }) {
  const card = useSourceCard(form, CatalogSource.Shopify);
  // Holds a hostname from stores, NEW_STORE, or an empty string when nothing is chosen. A hostname
  // that isn't among the stores leaves the picker without a selection.
  const channel = form.watch("channel");
  const options = stores.map((hostname) => ({ key: hostname, name: hostname }));
  // Offered as the picker's footer item and not as one of its options. The selection has to name
  // it explicitly for that reason: a search through options for NEW_STORE would find nothing.
  const newStore = { key: NEW_STORE, name: "New store" };

  // Takes what the picker yields, with an empty string for no choice. Only a known hostname is a
  // finished choice, so it turns the skill on and clears a URL error left over from a new store.
  // With NEW_STORE the skill is turned on later, by the URL field, once the input is a complete
  // store URL.
  function chooseStore(key: string): void {
    form.setValue("channel", key, CHANGED);
    if (key === "" || key === NEW_STORE) return;
    form.setValue("enabled", true, CHANGED);
    form.clearErrors("newStoreUrl");
  }

  return (
    <OptionCard {...card} label="Shopify store" description="Use products from your Shopify catalog">
      {card.selected && (
        <>
          <Picker
            ariaLabel="Select Shopify store"
            placeholder="Select store"
            size="large"
            hideClearButton
            listFullWidth
            disabled={card.disabled}
            options={options}
            selected={channel === NEW_STORE ? [newStore] : options.filter(({ key }) => key === channel)}
            onSelect={(chosen) => chooseStore(chosen?.[0]?.key ?? "")}
            footerItem={{
              leftNode: <Icon source={Add} size="small" />,
              children: newStore.name,
              onClick: () => chooseStore(NEW_STORE),
            }}
          />
          {channel === NEW_STORE && (
            <TextField
              control={form.control}
              name="newStoreUrl"
              autoFocus={isChoiceClicked()}
              aria-label="Store URL"
              placeholder="https://yourstore.com"
              inputSize="lg"
              autoComplete="off"
              icon={{ source: ShopifyColored, place: "left" }}
              disabled={card.disabled}
              onInput={({ currentTarget }) =>
                isCompleteStoreUrl(currentTarget.value) && form.setValue("enabled", true, CHANGED)
              }
            />
          )}
        </>
      )}
    </OptionCard>
  );
}

/**
 * Has no field to fill in and only reports the state of the connection. Any status but "ready", or
 * no catalog at all, reads as not connected; the link to invite a developer then appears if the
 * viewer may invite teammates.
 */
function ApiSourceCard({ form, catalog }: SourceCardProps & { catalog: ProductCatalog | undefined }) {
  const card = useSourceCard(form, CatalogSource.Api);
  const canInvite = useCanInviteTeammates();
  const isReady = catalog?.status === "ready";

  return (
    <OptionCard
      {...card}
      label="Any store via API"
      description={isReady ? "Your product catalog is connected via API." : "Connect your product catalog via API."}
      rightNode={isReady ? <Tag size="sm" kind="success" value="Connected" /> : <Tag size="sm" value="Not connected" />}
    >
      {card.selected && (
        <Text as="div">
          <ExternalLink href={helpArticleUrl(HelpArticle.PRODUCT_CATALOG_API)}>View API docs</ExternalLink>
          {!isReady && canInvite && (
            <>
              {" · "}
              <LinkButton onClick={() => inviteTeammates({ placement: "ai-agents" })}>Invite developer</LinkButton>
            </>
          )}
        </Text>
      )}
    </OptionCard>
  );
}

/**
 * Looked up by the feed's import_status, and only for an active feed; a feed that is inactive or
 * missing gets no tag.
 */
const FEED_TAGS = {
  done: <Tag size="sm" kind="success" value="Connected" />,
  pending: <Tag size="sm" kind="info" value="Importing" />,
  failed: <Tag size="sm" kind="error" value="Import failed" />,
};

/**
 * feed is the saved one, or null, and not what is being typed. The tag and the failure text
 * therefore stay as they are while a new URL is entered, and the text asks the user to save again.
 */
function ProductFeedSourceCard({ form, feed }: SourceCardProps & { feed: ProductFeed | null }) {
  const card = useSourceCard(form, CatalogSource.Feed);
  return (
    <OptionCard
      {...card}
      label="Product feed (XML)"
      description="Use your Google Shopping feed · Syncs hourly"
      rightNode={feed?.is_active && FEED_TAGS[feed.import_status]}
    >
      {card.selected && (
        <>
          {feed?.import_status === "failed" && (
            <Text as="div">We couldn't import your feed. Check the URL and save again.</Text>
          )}
          <TextField
            control={form.control}
            name="feedUrl"
            aria-label="Product feed URL"
            placeholder="https://yourstore.com/products.xml"
            inputSize="lg"
            autoComplete="off"
            disabled={card.disabled}
            onInput={({ currentTarget }) =>
              isCompleteFeedUrl(currentTarget.value) && form.setValue("enabled", true, CHANGED)
            }
          />
          <Text as="div">
            <ExternalLink href={helpArticleUrl(HelpArticle.PRODUCT_FEED)}>Find your feed URL</ExternalLink>
          </Text>
        </>
      )}
    </OptionCard>
  );
}

interface CatalogFormProps extends SourceCardProps {
  /**
   * While the saved feed is active, CatalogSources withholds the catalog from the API card, which
   * then reads "Not connected" even if the catalog is ready. Otherwise both cards could claim the
   * connection at once. The feed card itself appears only with isFeedOptionEnabled.
   */
  data: ProductCatalogData;
}

/** Chooses where the products come from that the AI agent recommends. */
export const CatalogSources = ({ form, data }: CatalogFormProps) => (
  <div role="radiogroup" aria-label="Product catalog" style={{ display: "grid", gap: "var(--spacing-3)" }}>
    <ShopifyStoreSourceCard form={form} stores={data.stores} />
    <ApiSourceCard form={form} catalog={data.savedFeed?.is_active ? undefined : data.catalog} />
    {data.isFeedOptionEnabled && <ProductFeedSourceCard form={form} feed={data.savedFeed} />}
  </div>
);

export function CatalogSourceForm({ form, data }: CatalogFormProps) {
  // Called without a name, watch follows every value, so canEnable is worked out again with each
  // change, including typing in a URL field.
  const values = form.watch();
  // The switch needs both this and enabled. If enabled is true and the source stops being set up,
  // the switch shows off and is locked, but the form's value stays true; once the source is set up
  // again, the switch is back on without a click.
  const canEnable = isSourceSetUp(values);
  return (
    <>
      <Text as="div">Suggest products from your catalog based on customer needs.</Text>
      <SkillActiveRow
        isOn={values.enabled && canEnable}
        disabled={!canEnable || form.isSaving}
        onChange={(isOn) => form.setValue("enabled", isOn, CHANGED)}
      />
      <div>
        <Text as="div" bold>
          Connect your product catalog
        </Text>
        <Text as="div">Choose which product catalog the AI Agent should use.</Text>
      </div>
      <CatalogSources form={form} data={data} />
    </>
  );
}
