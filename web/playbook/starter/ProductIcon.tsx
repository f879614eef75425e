/*
 * Draws either a "+3" style count or the icon of one application, and nothing if it has neither.
 */
import { Icon, type IconSize } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { cssVar } from "@/foundation/react/css-var";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";
import { getWorkflowAppLook } from "../apps/workflow-app-looks";
import styles from "./ProductIcon.module.css";

interface ProductIconProps {
  product?: WorkflowApp;
  /** Shows how many more there are, in place of a product. */
  count?: number;
  size?: IconSize;
  lightBackground?: boolean;
  hiddenBackground?: boolean;
}

/** The logo of an application on its colour. */
export function ProductIcon({ product, count, size = "medium", lightBackground, hiddenBackground }: ProductIconProps) {
  // Compared with undefined so that 0 still shows as "+0". A count wins over a product.
  if (count !== undefined) {
    return (
      <span className={styles.product}>
        <Text size="xs" bold>
          +{count}
        </Text>
      </span>
    );
  }
  const look = product && getWorkflowAppLook(product);
  if (!look) return null;
  // A hidden background wins over a light one; with neither, React leaves the attribute out. The
  // colour goes into a custom property, so the stylesheet decides where it is used.
  return (
    <span
      className={styles.product}
      data-background={hiddenBackground ? "hidden" : lightBackground ? "light" : undefined}
      style={{ "--product-color": cssVar(look.background) }}
    >
      <Icon source={look.icon} size={size} aria-label="Product icon" />
    </span>
  );
}
