/*
 * Builds the form from the saved data and pairs it with the options for submitting it. The saved
 * skill, feed and stores become the initial values once. A submit hands the values to the save
 * hook, whose errors are turned here into a message and, for a bad URL, into a field error.
 */
import { useState } from "react";
import { type SubmitOptions, useSchemaForm } from "@/design-system/form/use-schema-form";
import { CatalogSource, type CatalogValues, catalogSchema, isSourceSetUp, toCatalogValues } from "./catalog-form";
import { CatalogSaveError } from "./catalog-save-error";
import type { ProductCatalogData } from "./use-product-catalog-data";
import { useSaveProductCatalog } from "./use-save-product-catalog";

/** The form for where an agent's products come from, with how it is saved. */
export function useCatalogForm(data: ProductCatalogData) {
  const { resolved, shopifySalesAdvisor, savedFeed, stores, catalogId, isCatalogReady } = data;
  // Computed on the first render only, so the data must be loaded by then: with the stores still
  // missing, a saved shop.example would be taken for a new store and stay so.
  const [saved] = useState(() =>
    toCatalogValues({
      slug: resolved.slug,
      enabled: resolved.skill.enabled,
      label: String(shopifySalesAdvisor?.settings?.label ?? ""),
      feed: savedFeed,
      stores,
    }),
  );
  const form = useSchemaForm({ schema: catalogSchema, saved });
  const save = useSaveProductCatalog({ ...data, initiallyEnabled: saved.enabled, savedCatalogId: catalogId });
  const submitOptions: SubmitOptions<CatalogValues, CatalogValues> = {
    onSubmit: save,
    successMessage: "Skill saved.",
    errorMessage: (error) => (error instanceof CatalogSaveError ? error.message : "Couldn't save skill."),
    getFieldErrors(error) {
      if (!(error instanceof CatalogSaveError) || !error.isAboutUrl) return undefined;
      // Apart from the feed, only a typed store raises an error about a URL.
      const field = form.getValues("source") === CatalogSource.Feed ? "feedUrl" : "newStoreUrl";
      return { [field]: error.message };
    },
  };
  return { form, canSubmit: isCatalogReady && isSourceSetUp(form.watch()), submitOptions };
}
