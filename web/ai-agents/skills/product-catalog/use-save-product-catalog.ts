/*
 * Saves the chosen source as a chain of remote steps. First a Shopify store is looked up and added
 * if new, or a catalog is found or created; then the feed is changed; the agent's skills are
 * patched last, because their settings refer to the results. A failing step throws a
 * CatalogSaveError and stops those after it. If the patch fails, a feed that was switched on or
 * off is switched back, while a new website, catalog or import stays.
 */
import { showToast } from "@/design-system/toast/toasts";
import { unwrap } from "@/foundation/http/api-client";
import { getErrorMessage, isNotFound } from "@/foundation/http/api-error";
import { logError } from "@/foundation/observability/log-error";
import { TextConflictError } from "@/foundation/query/text-conflict-error";
import { usePatchAiAgent } from "@/services/ai-agents/agents/agents.patch";
import { type AiAgentSkill, AiAgentSkillSlug, CatalogueSource } from "@/services/ai-agents/ai-agents.types";
import { importProductFeed, setProductFeedActive } from "@/services/product-catalog/product-catalogs";
import {
  ProductCatalogApiError,
  ProductCatalogErrorType,
  type ProductFeed,
  productCatalogsClient,
} from "@/services/product-catalog/product-catalogs.instance";
import {
  patchSalesAdvisorSkillsExclusive,
  type SalesAdvisorTarget,
} from "@/services/upsell/patch-sales-advisor-skills-exclusive";
import { toWebsiteHostname } from "@/services/websites/ensure-website-has-https";
import { useCreateWebsite } from "@/services/websites/websites.create";
import { trackSkillToggle } from "../track-skill-toggle";
import { CatalogSource, type CatalogValues, isSourceSetUp, NEW_STORE } from "./catalog-form";
import { CatalogSaveError, explain } from "./catalog-save-error";
import { type FeedStep, getFeedStep } from "./feed-step";

interface SaveOptions {
  agentId: string;
  /** The hostnames of the workspace's websites. */
  stores: readonly string[];
  salesAdvisor?: AiAgentSkill | null;
  shopifySalesAdvisor?: AiAgentSkill | null;
  initiallyEnabled: boolean;
  /**
   * Empty until the agent has a catalog, which makes a save for the API or a feed look for one or
   * create it.
   */
  savedCatalogId: string;
  savedFeed: ProductFeed | null;
}

/**
 * Looks for an existing catalog before creating one, so a save repeated after a later step failed
 * can pick up the catalog made the first time.
 */
async function getOrCreateCatalogId(): Promise<string> {
  const message = "Couldn't create the product catalog. Try again.";
  const client = productCatalogsClient();
  try {
    const [first] = await unwrap(client.list());
    // An empty list leaves first undefined and leads to the creation, whose answer names the id
    // differently.
    const id = first?.id ?? (await unwrap(client.create())).catalog_id;
    if (id) return id;
  } catch (cause) {
    throw new CatalogSaveError(getErrorMessage(cause, message), { cause });
  }
  // Reached when the requests succeed but give no id. It stands after the try so that the catch
  // doesn't wrap it again.
  throw new CatalogSaveError(message);
}

/**
 * Does nothing for a null step, so a save can call it without checking. Deactivation is handled by
 * the caller, with a message of its own.
 */
async function connectFeed(catalogId: string, step: FeedStep): Promise<void> {
  try {
    if (step?.kind === "activate") await setProductFeedActive(catalogId, true);
    if (step?.kind === "import") await importProductFeed(catalogId, step.url);
  } catch (cause) {
    // An invalid URL is the one failure that the user can correct in the field, so only this error
    // is marked as being about the URL.
    if (cause instanceof ProductCatalogApiError && cause.errorType === ProductCatalogErrorType.InvalidFeedUrl)
      throw new CatalogSaveError(getErrorMessage(cause, "Check the URL of your feed"), { cause, isAboutUrl: true });
    throw new CatalogSaveError("Couldn't save your product feed. Try again.", { cause });
  }
}

/**
 * The caller says whether the hostname was typed: for a store picked from the list there is no URL
 * field to show the error under.
 */
async function findStore(hostname: string, isAboutUrl: boolean): Promise<string> {
  try {
    return (await unwrap(productCatalogsClient().findShopifyStore(hostname))).store_canonical_url;
  } catch (cause) {
    const message = isNotFound(cause)
      ? `We couldn't find a Shopify store at ${hostname}`
      : "We couldn't check your store. Try again.";
    throw new CatalogSaveError(message, { cause, isAboutUrl });
  }
}

/** Saves where an agent's products come from: in the catalogue, in the workspace's websites, then in its skills. */
export function useSaveProductCatalog(options: SaveOptions): (values: CatalogValues) => Promise<void> {
  const { agentId, stores, salesAdvisor, shopifySalesAdvisor, initiallyEnabled, savedCatalogId, savedFeed } = options;
  const { mutateAsync: patchAgent } = usePatchAiAgent();
  const { mutateAsync: createWebsite } = useCreateWebsite();

  async function saveShopifyStore({ channel, newStoreUrl }: CatalogValues): Promise<SalesAdvisorTarget> {
    const isTyped = channel === NEW_STORE;
    const hostname = toWebsiteHostname(isTyped ? newStoreUrl : channel);
    if (!hostname) throw new CatalogSaveError("Check the URL of your store", { isAboutUrl: isTyped });
    // Comes before the website is created, so an address without a Shopify store isn't added to
    // the workspace.
    const store_url = await findStore(hostname, isTyped);
    const savedLabel = String(shopifySalesAdvisor?.settings?.label ?? "");
    if (isTyped && !stores.includes(hostname) && hostname !== toWebsiteHostname(savedLabel))
      await explain(createWebsite({ hostname }), "Couldn't add your store. Try again.");
    return { slug: AiAgentSkillSlug.ShopifySalesAdvisor, settings: { label: `https://${hostname}`, store_url } };
  }

  return async (values) => {
    const { source } = values;
    // Trimmed before the comparison with the saved URL, so a stray space doesn't cause another
    // import.
    const step = getFeedStep({ source, feedUrl: values.feedUrl.trim(), savedFeed });
    // A switch that is on counts only together with a complete source.
    const isRequested = values.enabled && isSourceSetUp(values);
    // A shop that has just begun to fill its catalogue wants it to be used.
    const enabled = isRequested || (source === CatalogSource.Api && savedCatalogId === "");
    const isShopify = source === CatalogSource.Shopify;
    const shopifyTarget = isShopify ? await saveShopifyStore(values) : undefined;
    // A Shopify save may go on without an id: the only feed step it can lead to is a deactivation,
    // which needs an active saved feed.
    const catalogId = savedCatalogId || (isShopify ? "" : await getOrCreateCatalogId());

    if (step?.kind === "deactivate")
      await explain(setProductFeedActive(catalogId, false), "Couldn't turn off your product feed. Try again.");
    else await connectFeed(catalogId, step);

    const target = shopifyTarget ?? {
      slug: AiAgentSkillSlug.SalesAdvisor,
      settings: { source: CatalogueSource.ProductDirectory, catalog_id: catalogId },
    };
    const skills = patchSalesAdvisorSkillsExclusive({ target, enabled, salesAdvisor, shopifySalesAdvisor });
    try {
      await patchAgent({ data: { id: agentId, skills } });
    } catch (cause) {
      await undo(catalogId, step);
      const message = cause instanceof TextConflictError ? cause.message : "Couldn't save skill.";
      throw new CatalogSaveError(message, { cause });
    }
    // Tracked only after the patch has succeeded, and only if the state differs from the one the
    // form opened with.
    if (enabled !== initiallyEnabled) trackSkillToggle(target.slug, enabled);
  };
}

/** The agent still uses the feed as before. An import is kept: the next save finds it. */
async function undo(catalogId: string, step: FeedStep): Promise<void> {
  // With a null step the feed wasn't touched, so there is nothing to restore.
  if (step?.kind !== "activate" && step?.kind !== "deactivate") return;
  try {
    // The reverse of the step: true after a deactivation, false after an activation.
    await setProductFeedActive(catalogId, step.kind === "deactivate");
  } catch (error) {
    // Not thrown again, so the caller still reports why the patch failed.
    logError("Failed to restore the product feed", error);
    showToast({ kind: "error", content: "Couldn't restore your product feed. Check it before you save again." });
  }
}
