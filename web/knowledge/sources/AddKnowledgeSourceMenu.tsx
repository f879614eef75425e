/*
 * Offers the kinds of source that can be added and calls the handler of the chosen one; what
 * happens then is up to the caller. The trigger is a button that callers can adjust through
 * `buttonProps` or replace with `triggerRenderer`.
 */
import type { ReactElement } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { IconComponent } from "@/icons/icon-component";
import { Add } from "@/icons/lib/Add";
import { SOURCE_TYPE_TEXTS } from "./source-types";

interface AddKnowledgeSourceMenuProps {
  /**
   * Spread after the defaults, so a `kind` or `size` given here wins. Without `children` the
   * button reads "New source".
   */
  buttonProps?: Pick<ButtonProps, "kind" | "size" | "children">;
  withIcon?: boolean;
  listFullWidth?: boolean;
  onWebsiteClick: () => void;
  onFileClick: () => void;
  onArticleClick: () => void;
  /** Absent where questions with answers can't be added. */
  onQuestionAnswerClick?: () => void;
  /**
   * Takes the place of the default button, so `buttonProps` and `withIcon` then have no effect.
   */
  triggerRenderer?: ReactElement;
}

/**
 * The label doubles as the key, so the labels of one menu have to differ.
 */
const createOption = (label: string, icon: IconComponent, onClick: () => void) => ({
  key: label,
  element: <ListItem leftNode={<Icon source={icon} size="small" />}>{label}</ListItem>,
  onClick,
});

export function AddKnowledgeSourceMenu({
  buttonProps,
  withIcon = false,
  listFullWidth,
  onWebsiteClick,
  onFileClick,
  onArticleClick,
  onQuestionAnswerClick,
  triggerRenderer,
}: AddKnowledgeSourceMenuProps) {
  // Just the icons are used; the labels are written out below. The FAQ option is spread from an
  // array that is empty without a handler, so `options` gets no undefined entry.
  const { websites, files, articles, faq } = SOURCE_TYPE_TEXTS;
  return (
    <ActionMenu
      aria-label="Add source"
      portal
      placement="bottom-end"
      listFullWidth={listFullWidth}
      triggerRenderer={
        triggerRenderer ?? (
          <Button kind="primary" size="sm" icon={withIcon ? Add : undefined} {...buttonProps}>
            {buttonProps?.children ?? "New source"}
          </Button>
        )
      }
      options={[
        createOption("Website", websites.icon, onWebsiteClick),
        createOption("File", files.icon, onFileClick),
        createOption("Article", articles.icon, onArticleClick),
        ...(onQuestionAnswerClick ? [createOption("FAQ", faq.icon, onQuestionAnswerClick)] : []),
      ]}
    />
  );
}
