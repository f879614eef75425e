import { Flex } from "@/design-system/flex/Flex";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { productCatalogue } from "@/services/accounts/products/product";
import { type Product, productDisplayName } from "@/services/accounts/products/products";

/** A product's badge and name; nothing for a product without a badge, such as this application itself. */
export function ProductLabel({ product }: { product: Product }) {
  const look = productCatalogue[product];
  if (!look) return null;
  return (
    <Flex alignItems="center" gap="var(--spacing-2)">
      <Tag iconOnly kind={look.color}>
        <Icon source={look.icon} size="small" />
      </Tag>
      <Text bold>{productDisplayName(product)}</Text>
    </Flex>
  );
}
