import type { ComponentProps, KeyboardEvent, MouseEvent } from "react";
import { classNames } from "@/design-system/class-names";
import { KeyboardKeys } from "@/foundation/keyboard/keyboard-keys";
import { onMiddleClick, useReportLinkClick } from "../../links/use-report-link-click";
import styles from "./Tiles.module.css";

interface LinkContainerProps extends Omit<ComponentProps<"div">, "onClick"> {
  /** A path in the application. */
  to?: string;
  /** A web URL, which opens in a new window. */
  href?: string;
  /** Runs before the link is followed. */
  onClick?: () => void;
}

/** Acts as a link when it has a target. Unlike an anchor, it may hold buttons and further links, which keep their events. */
export function LinkContainer({ to, href, onClick, className, ...others }: LinkContainerProps) {
  const target = to ?? href;
  const link = useReportLinkClick(target);

  function activate(event: MouseEvent | KeyboardEvent) {
    if ((event.target as Element).closest('a, button, [role="link"]') !== event.currentTarget) return;
    onClick?.();
    link.onClick(event);
  }
  const linkProps: ComponentProps<"div"> = {
    role: "link",
    tabIndex: 0,
    onClick: activate,
    onAuxClick: onMiddleClick<MouseEvent>(activate),
    onKeyDown: (event) => event.key === KeyboardKeys.Enter && activate(event),
  };
  return (
    <div
      {...others}
      {...(target && linkProps)}
      data-link={target}
      className={classNames(styles.container, target && styles["container--link"], className)}
    />
  );
}
