import { useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { CatalogSourceForm } from "./CatalogSourceForm";
import { CatalogSource, catalogSchema, isSourceSetUp, toCatalogValues } from "./catalog-form";
import { CatalogSaveError } from "./catalog-save-error";
import { type ProductCatalogData, useProductCatalogData } from "./use-product-catalog-data";
import { useSaveProductCatalog } from "./use-save-product-catalog";

const TITLE = "Recommend products";

interface DialogProps {
  onClose: () => void;
}

const CatalogError = ({ data }: { data: ProductCatalogData }) => (
  <Alert
    kind="error"
    variant="inline"
    primaryButton={{ children: "Try again", loading: data.isCatalogRefetching, onClick: data.refetchCatalog }}
  >
    Couldn't load your product catalog.
  </Alert>
);

export function ProductCatalogDialog({ onClose }: DialogProps) {
  const data = useProductCatalogData();
  if (data.isLoaded) return <CatalogFormDialog data={data} onClose={onClose} />;
  return (
    <ModalPortal>
      <Modal title={TITLE} onClose={onClose}>
        {data.isCatalogError ? (
          <CatalogError data={data} />
        ) : (
          <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading">
            <SkeletonText width="80%" />
            <SkeletonText width="100%" height={72} />
            <SkeletonText width="100%" height={72} />
          </SkeletonWrapper>
        )}
      </Modal>
    </ModalPortal>
  );
}

function CatalogFormDialog({ data, onClose }: DialogProps & { data: ProductCatalogData }) {
  const { resolved, shopifySalesAdvisor, savedFeed, stores, catalogId, isCatalogReady, isCatalogError } = data;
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
  const save = useSaveProductCatalog({
    ...data,
    initiallyEnabled: saved.enabled,
    savedCatalogId: catalogId,
  });
  return (
    <FormModal
      form={form}
      title={TITLE}
      size="medium"
      submitLabel="Save changes"
      submitDisabled={!isCatalogReady || !isSourceSetUp(form.watch())}
      onSubmit={save}
      successMessage="Skill saved."
      errorMessage={(error) => (error instanceof CatalogSaveError ? error.message : "Couldn't save skill.")}
      getFieldErrors={(error) => {
        if (!(error instanceof CatalogSaveError) || !error.isAboutUrl) return undefined;
        const field = form.getValues("source") === CatalogSource.Feed ? "feedUrl" : "newStoreUrl";
        return { [field]: error.message };
      }}
      onClose={onClose}
    >
      {isCatalogError && <CatalogError data={data} />}
      <CatalogSourceForm form={form} data={data} />
    </FormModal>
  );
}
