import type { ReactNode } from "react";
import type { ButtonProps } from "@/design-system/button/Button";

export interface AlertAction extends Omit<ButtonProps, "children"> {
  label: string;
  onClick: () => void;
  /** Where the action leads. It isn't offered on that page, nor on those below it. */
  page?: string;
}

/** What a source of the alerts bar returns, visible or not. */
export interface GlobalAlert {
  id: string;
  kind: "success" | "info" | "warning" | "error";
  content: ReactNode;
  isVisible: boolean;
  /** Not bold, because the text emphasizes a part of itself. */
  isPlain?: boolean;
  primaryCta?: AlertAction;
  secondaryCta?: AlertAction;
  /** Makes the alert dismissible. */
  closeButton?: { onClick: () => void };
  /** The whole alert stays away on this page, and on those below it. */
  hiddenOnPage?: string;
  hideIcon?: boolean;
  className?: string;
}
