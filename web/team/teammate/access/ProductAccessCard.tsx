/*
 * Draws the common frame of a product's access card: a named group with a header row, an optional
 * menu and the caller's children as its body. The role cards and the no-access cards both build on
 * it, so a change here shows in all of them.
 */
import type { ReactNode } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { Product } from "@/services/accounts/products/products";
import { getProductName } from "../../invite/use-invite-teammates-form";
import { ProductLabel } from "../../roles/ProductLabel";
import styles from "../Teammate.module.css";

interface ProductAccessCardProps {
  product: Product;
  actions?: ActionMenuOption[];
  /**
   * An empty string counts as no tooltip.
   */
  tooltip?: string;
  children: ReactNode;
}

/**
 * ZideVaz gets no header row and therefore no menu, even when actions are passed. Its name still
 * reaches screen readers through aria-label.
 */
export function ProductAccessCard({ product, actions = [], tooltip, children }: ProductAccessCardProps) {
  const card = (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a look and a legend of its own.
    <div role="group" aria-label={getProductName(product)} className={styles.card}>
      {product !== Product.ZideVaz && (
        <div className={styles.row}>
          <ProductLabel product={product} />
          {actions.length > 0 && (
            <ActionMenu
              portal
              placement="bottom-end"
              options={actions}
              triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label={`${product} actions`} />}
            />
          )}
        </div>
      )}
      {children}
    </div>
  );
  return tooltip ? (
    <Tooltip kind="invert" placement="top-start" triggerRenderer={card}>
      {tooltip}
    </Tooltip>
  ) : (
    card
  );
}
