/*
 * Draws a tag with the colored Shopify icon, in the size and with the class that the caller
 * chooses.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Tag, type TagSize } from "@/design-system/tag/Tag";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";

export function ShopifyTag({ size = "md", className }: { size?: TagSize; className?: string }) {
  return (
    <Tag size={size} className={className} leftNode={<Icon source={ShopifyColored} size="small" />}>
      Shopify
    </Tag>
  );
}
