/*
 * Shows the dialog for choosing a product catalog, in two stages. Until the data is loaded, a
 * plain modal holds a skeleton or an error with a retry. Then CatalogFormDialog takes its place,
 * builds the form from the data and lets the user save it. Both stages use the same title and the
 * same error alert.
 */
import { Alert } from "@/design-system/alert/Alert";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { SalesSkillScene } from "../../sales/skills/SalesSkillScene";
import { CatalogSourceForm } from "./CatalogSourceForm";
import styles from "./ProductCatalogDialog.module.css";
import { useCatalogForm } from "./use-catalog-form";
import { type ProductCatalogData, useProductCatalogData } from "./use-product-catalog-data";

const TITLE = "Recommend products";

interface DialogProps {
  onClose: () => void;
}

export const CatalogError = ({ data }: { data: ProductCatalogData }) => (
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
  // useCatalogForm is called only in the inner component, so the form is created from loaded data
  // and never from placeholders that would have to be replaced.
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

/**
 * Expects loaded data. A catalog error can still occur here, and the alert then stands above the
 * form instead of replacing it.
 */
function CatalogFormDialog({ data, onClose }: DialogProps & { data: ProductCatalogData }) {
  // submitOptions is spread after the label and the disabled state, so entries of the same name in
  // it would win; onClose follows it and can't be overridden that way.
  const { form, canSubmit, submitOptions } = useCatalogForm(data);
  return (
    <FormModal
      form={form}
      title={TITLE}
      size="large"
      submitLabel="Save changes"
      submitDisabled={!canSubmit}
      {...submitOptions}
      onClose={onClose}
    >
      <div className={styles.columns}>
        <div className={styles.form}>
          {data.isCatalogError && <CatalogError data={data} />}
          <CatalogSourceForm form={form} data={data} />
        </div>
        <aside aria-hidden className={styles.side}>
          <SalesSkillScene skillId="shopify-sales-advisor" />
        </aside>
      </div>
    </FormModal>
  );
}
