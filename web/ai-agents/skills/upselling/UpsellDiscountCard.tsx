/*
 * Lets the user choose which of a store's discounts the agent may offer, or none. The discounts
 * are loaded for the store's uuid, while the choice lives in the dialog's form under "discountId"
 * and is saved with it. If a fresh list no longer has the chosen discount, the form is set back to
 * no discount.
 */
import { useEffect } from "react";
import type { SchemaForm } from "@/design-system/form/use-schema-form";
import { Loader } from "@/design-system/loader/Loader";
import { Picker } from "@/design-system/picker/Picker";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { getShopifyAdminUrl } from "@/services/store-orders/store-links";
import { storeDiscountsQuery } from "@/services/upsell/store-offers";
import type { Website } from "@/services/websites/websites.types";
import { OfferCard } from "./OfferCard";
import styles from "./Upselling.module.css";
import { NO_DISCOUNT, type UpsellValues } from "./upsell-form";

interface UpsellDiscountCardProps {
  website: Website;
  form: SchemaForm<UpsellValues, UpsellValues>;
}

export function UpsellDiscountCard({ website, form }: UpsellDiscountCardProps) {
  const { data, isFetching, isError, refetch } = storeDiscountsQuery.useQuery(website.uuid);
  const chosenId = form.watch("discountId");
  const { setValue, isSaving } = form;

  // With "gid-2101" chosen and a list that has only "gid-7", the discount is gone. While the list
  // is being fetched, or if it never loaded, nothing counts as gone, so a slow or failed request
  // doesn't clear a saved choice.
  const isGone =
    !isFetching && data !== undefined && chosenId !== NO_DISCOUNT && !data.some(({ id }) => id === chosenId);
  // The form is changed in an effect, since a component mustn't update other state while it
  // renders. The reset makes isGone false, so it doesn't repeat.
  useEffect(() => {
    if (isGone) setValue("discountId", NO_DISCOUNT, { shouldDirty: true });
  }, [isGone, setValue]);

  const noDiscount = { key: NO_DISCOUNT, name: "No discount" };
  // Empty parts are left out: "Spring" with the summary "10% off" becomes "Spring · 10% off", and
  // without a summary it stays "Spring".
  const discounts = (data ?? []).map(({ id, title, short_summary }) => ({
    key: id,
    name: [title, short_summary].filter(Boolean).join(" · "),
  }));
  // The picker has no clear button, so this first entry is the way to take a discount back.
  const options = [noDiscount, ...discounts];

  function renderContent() {
    // Any fetch hides the picker, a refetch included, so no choice is made from a list that is
    // about to change.
    if (isFetching) {
      return (
        <SkeletonWrapper variant="vertical" animated>
          <SkeletonText width="100%" height={16} />
          <SkeletonText width="70%" height={16} />
        </SkeletonWrapper>
      );
    }
    // Checks the store's discounts and not the options, which always hold at least "No discount".
    // After a failure OfferCard shows its error in place of this text.
    if (discounts.length === 0) {
      return (
        <Text as="div" className={styles.secondary}>
          Create a discount in your store to offer it here.
        </Text>
      );
    }
    return (
      <>
        <Text as="div" className={styles.secondary}>
          AI Agent can offer a discount to shoppers who hesitate.
        </Text>
        <Picker
          ariaLabel="Select discount"
          size="large"
          hideClearButton
          listFullWidth
          disabled={isSaving}
          options={options}
          selected={[options.find(({ key }) => key === chosenId) ?? noDiscount]}
          onSelect={(chosen) => setValue("discountId", chosen?.[0]?.key ?? NO_DISCOUNT, { shouldDirty: true })}
        />
      </>
    );
  }

  return (
    <OfferCard
      title="Discount"
      href={getShopifyAdminUrl(website, "discounts")}
      status={
        isFetching ? (
          <Loader size="sm" />
        ) : (
          data && (
            <Tooltip
              portal
              kind="invert"
              placement="top"
              triggerRenderer={
                <Tag tabIndex={0} size="sm" kind={data.length === 0 ? "warning" : "default"} value={data.length} />
              }
            >
              Discounts in your store that AI Agent can offer
            </Tooltip>
          )
        )
      }
      errorMessage={isError && !isFetching && "Couldn't load your discounts."}
      onRetry={() => void refetch()}
    >
      {renderContent()}
    </OfferCard>
  );
}
