/*
 * Draws a stack of toasts from entries that the caller owns. A click on the close button calls the
 * entry's `onClose`, and nothing here removes an entry or limits its time. `useLeavingItems` turns
 * the entries into the items to draw, each with a flag that adds the leaving class.
 */
import type { ReactNode, Ref } from "react";
import { Close } from "@/icons/lib/Close";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { Loader } from "../loader/Loader";
import { useLeavingItems } from "../motion/use-leaving-items";
import styles from "./Toast.module.css";
import type { ToastAction, ToastId, ToastKind } from "./toasts";

export interface ToastListEntry {
  /**
   * Serves as the React key, so it must be unique in the list and stay the same between renders,
   * or the toast would be mounted anew.
   */
  id: ToastId;
  kind: ToastKind;
  content: ReactNode;
  /**
   * Counts as true when left out. False hides the close button but not an action.
   */
  removable?: boolean;
  onClose?: () => void;
  action?: ToastAction;
  /**
   * Adds a loader before the content and changes nothing else: the toast can still be closed
   * unless `removable` is false.
   */
  loading?: boolean;
}

interface ToastListProps {
  toasts: readonly ToastListEntry[];
  animationType?: "fade" | "slide";
  /** In the flow, at an edge of the positioned element around it, or at an edge of the window. */
  position?: "block" | "absolute" | "fixed";
  horizontal?: "left" | "center" | "right";
  vertical?: "top" | "bottom";
  ref?: Ref<HTMLDivElement>;
}

export function ToastList({
  toasts,
  animationType = "slide",
  position = "block",
  horizontal = "center",
  vertical = "top",
  ref,
}: ToastListProps) {
  // The rendering goes by this result instead of `toasts`, because `isLeaving` is known just here.
  const present = useLeavingItems(toasts);
  return (
    <div
      ref={ref}
      // Modals don't make elements with this attribute inert.
      data-toasts=""
      className={classNames(
        styles["toast-wrapper"],
        styles[`toast-wrapper--${position}`],
        styles[`toast-wrapper--${horizontal}`],
        styles[`toast-wrapper--${vertical}`],
      )}
    >
      {present.map(({ item, isLeaving }) => (
        <ToastItem key={item.id} {...item} animationType={animationType} isLeaving={isLeaving} />
      ))}
    </div>
  );
}

interface ToastItemProps extends ToastListEntry {
  animationType: "fade" | "slide";
  isLeaving: boolean;
}

function ToastItem({
  kind,
  content,
  removable = true,
  onClose,
  action,
  loading,
  animationType,
  isLeaving,
}: ToastItemProps) {
  // Screen readers announce an `alert` at once, while a `status` waits until they are idle. Errors
  // and warnings interrupt; success and info don't.
  return (
    <div
      role={kind === "error" || kind === "warning" ? "alert" : "status"}
      // Toast colours are the same in both themes, so their content needs a fixed theme too.
      className={classNames(
        "qtro-light-theme",
        styles.toast,
        styles[`toast--${kind}`],
        styles[`toast--${animationType}`],
        isLeaving && styles["toast--leaving"],
      )}
    >
      {loading && <Loader size="sm" />}
      <div className={styles.toast__content}>{content}</div>
      {(action || removable) && (
        <div className={styles.toast__actions}>
          {action && (
            <button
              type="button"
              className={classNames(styles["toast__actions-button"], styles["toast__actions--custom"])}
              onClick={() => {
                action.onClick();
                // Without `closesOnClick` the toast stays after its action. The action runs first,
                // so if it throws, `onClose` isn't called and the toast stays, too.
                if (action.closesOnClick) onClose?.();
              }}
            >
              {action.label}
            </button>
          )}
          {removable && (
            <button type="button" aria-label="Close" className={styles["toast__actions-button"]} onClick={onClose}>
              <Icon source={Close} size="small" />
            </button>
          )}
        </div>
      )}
    </div>
  );
}
