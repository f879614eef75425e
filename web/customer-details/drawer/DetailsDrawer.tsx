import { type ReactNode, Suspense, useContext, useRef } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { isFocusFree, rememberFocus } from "@/design-system/focus/focus-return";
import { isSilenced, keepText } from "@/design-system/focus/typing";
import { Heading } from "@/design-system/heading/Heading";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { Close } from "@/icons/lib/Close";
import styles from "./DetailsDrawer.module.css";
import { DrawerSkeleton } from "./DrawerSkeleton";
import { DetailsDrawerContext } from "./details-drawer.context";

interface DrawerHeaderProps {
  title?: ReactNode;
  /** Beside the title, while the pointer is over the header. */
  actions?: ReactNode;
  dismissButtonVariant?: "close" | "back";
  headerBorder?: boolean;
  /** Adds a button before the title that leads to the previous content. */
  onBack?: () => void;
}

export function DrawerHeader({
  title,
  actions,
  dismissButtonVariant = "close",
  headerBorder = true,
  onBack,
}: DrawerHeaderProps) {
  const close = useContext(DetailsDrawerContext)?.close;
  const isBack = dismissButtonVariant === "back";
  const dismiss = (
    <Button kind="plain" size="sm" icon={isBack ? ArrowBack : Close} aria-label="Close drawer" onClick={close} />
  );
  return (
    <div
      className={classNames(
        styles.header,
        headerBorder && styles["header--bordered"],
        (isBack || onBack) && styles["header--back"],
      )}
    >
      {isBack && dismiss}
      {onBack && <Button kind="plain" size="sm" icon={ArrowBack} aria-label="Back" onClick={onBack} />}
      <div className={styles.title}>
        {title && (
          <Heading as="h2" size="xs">
            {title}
          </Heading>
        )}
        {actions && <div className={styles.actions}>{actions}</div>}
      </div>
      {!isBack && dismiss}
    </div>
  );
}

/** The scrolling part of a drawer, below its `DrawerHeader`. */
export function DrawerBody({ children }: { children: ReactNode }) {
  return <div className={styles.body}>{children}</div>;
}

/** Covers the details panel with a `DrawerHeader` and a `DrawerBody`. Escape closes it. */
export function DetailsDrawer({ children }: { children: ReactNode }) {
  const drawer = useContext(DetailsDrawerContext);
  const ref = useRef<HTMLElement>(null);
  useMountEffect(() => {
    const { giveBack } = rememberFocus();
    const goOnWithText = keepText(ref.current);
    const isInside = ref.current?.contains(document.activeElement);
    if (!drawer?.isRestored() && !isInside) ref.current?.focus({ preventScroll: true });
    return () => {
      goOnWithText();
      // The Copilot that opens in the drawer's place may still be loading, and its question isn't for the customer.
      if (isFocusFree() && !isSilenced()) giveBack();
    };
  });

  return (
    <section
      ref={ref}
      tabIndex={-1}
      aria-label="Details drawer"
      className={styles.drawer}
      onKeyDown={(event) => {
        const { key, target, currentTarget, defaultPrevented } = event;
        // Escape in an open picker or menu only closes that.
        const isOwn =
          target instanceof Element && currentTarget.contains(target) && !target.closest("[aria-expanded=true]");
        if (key === "Escape" && isOwn && !defaultPrevented && !isComposing(event)) drawer?.close();
      }}
    >
      <Suspense
        fallback={
          <>
            <DrawerHeader dismissButtonVariant="back" />
            <DrawerSkeleton />
          </>
        }
      >
        {children}
      </Suspense>
    </section>
  );
}
