/*
 * Shows how many of a store's products are paired with complementary ones, with a link to the
 * products in the Shopify admin. The counts come from a query for the store's uuid, and OfferCard
 * lays out the heading, the status and a failure with its retry.
 */
import { Loader } from "@/design-system/loader/Loader";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { getShopifyAdminUrl } from "@/services/store-orders/store-links";
import { complementaryProductsQuery } from "@/services/upsell/store-offers";
import type { Website } from "@/services/websites/websites.types";
import { OfferCard } from "./OfferCard";
import styles from "./Upselling.module.css";

/**
 * With 3 of 40 products paired the tag reads "3/40". A count of 0 turns it into a warning.
 */
export function ComplementaryProductsCard({ website }: { website: Website }) {
  // The error is hidden while a retry is fetching, so the message goes away as soon as "Try again"
  // is clicked.
  const { data, isLoading, isError, isFetching, refetch } = complementaryProductsQuery.useQuery(website.uuid);
  return (
    <OfferCard
      title="Complementary products"
      href={getShopifyAdminUrl(website, "products")}
      status={
        isLoading ? (
          <Loader size="sm" />
        ) : (
          data && (
            <Tag
              role="img"
              aria-label={`${data.with_complementary_products} of ${data.total} products have complementary products`}
              size="sm"
              kind={data.with_complementary_products === 0 ? "warning" : "default"}
              value={`${data.with_complementary_products}/${data.total}`}
            />
          )
        )
      }
      errorMessage={isError && !isFetching && "Couldn't load your products."}
      onRetry={() => void refetch()}
    >
      <Text as="div" className={styles.secondary}>
        AI Agent suggests the products that you have paired with those in the cart.
      </Text>
    </OfferCard>
  );
}
