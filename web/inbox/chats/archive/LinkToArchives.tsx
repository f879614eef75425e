/*
 * Renders a link-styled button whose destination comes from buildChatArchiveLink, fed with the
 * props that remain once the presentation props are taken out.
 */
import type { ReactNode } from "react";
import { Link, type LinkProps } from "react-router";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";

type LinkToArchivesProps = Parameters<typeof buildChatArchiveLink>[0] & {
  children: ReactNode;
  onClick?: () => void;
  buttonProps?: Pick<ButtonProps, "size" | "icon" | "iconPosition" | "className" | "disabled">;
  linkProps?: Pick<LinkProps, "target" | "replace" | "state">;
};

/** Leads to an archived chat, or to the archive with a report's filters. */
export function LinkToArchives({ children, onClick, buttonProps, linkProps, ...target }: LinkToArchivesProps) {
  // A disabled button gets no route and no click handler. Otherwise linkProps come last, after the
  // handler.
  const link = buttonProps?.disabled ? {} : { as: Link, to: buildChatArchiveLink(target), onClick, ...linkProps };
  return (
    <Button kind="link" {...buttonProps} {...link}>
      {children}
    </Button>
  );
}
