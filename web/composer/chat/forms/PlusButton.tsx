/*
 * Renders the plus button with its menu, which holds a file entry and, when `withForms` is set, a
 * forms entry above it. The forms entry opens either the list passed in `formOptions` or the empty
 * state. Hovering or focusing the button starts loading the forms, and opening the menu does so
 * again for openings without either. While custom forms are promoted, the onboarding tooltip is
 * mounted beside the menu, and its "Try it" button opens the same menu.
 */
import { useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { classNames } from "@/design-system/class-names";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Add } from "@/icons/lib/Add";
import { AddTemplate } from "@/icons/lib/AddTemplate";
import { Attachment } from "@/icons/lib/Attachment";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ToolbarIconButton } from "../../toolbar/ToolbarIconButton";
import { CustomFormsNewBadge, useCustomFormsPromotion } from "./CustomFormsNewBadge";
import styles from "./forms.module.css";
import { FormsEmptyState, prefetchForms } from "./use-form-options";

/**
 * Loaded on demand, since the tooltip is rendered only during the promotion.
 */
const FormsOnboardingTooltip = lazyWithRetry(
  async () => (await import("./FormsOnboardingTooltip")).FormsOnboardingTooltip,
);

interface PlusButtonProps {
  withForms: boolean;
  formOptions: ActionMenuOption[];
  showFormsEmptyState: boolean;
  onAttachmentSelect: () => void;
}

/** The toolbar's menu for adding a form or a file. */
export function PlusButton({ withForms, formOptions, showFormsEmptyState, onAttachmentSelect }: PlusButtonProps) {
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  // Held in state instead of a ref, because the tooltip can mount only after a render that already
  // has the element. Setting it triggers that render.
  const [trigger, setTrigger] = useState<HTMLElement | null>(null);
  // The hook has to stay on the left of `&&`. On the right it would be skipped whenever
  // `withForms` is false, which changes the order of hooks between renders. The same holds for the
  // store hook below.
  const isPromoted = useCustomFormsPromotion() && withForms;
  const isHighlighted = useInboxChatsStore((state) => state.customFormsTooltipState === "shown") && isPromoted;
  const label = withForms ? "Add form or file" : "Attach file";
  const prefetch = withForms ? prefetchForms : undefined;

  // Also passed to the onboarding tooltip, where the agent may never have hovered over the button,
  // so it can't rely on an earlier prefetch.
  function open(): void {
    prefetch?.();
    setIsMenuOpen(true);
  }

  const emptyState = (
    <div className={styles.empty}>
      <FormsEmptyState onNavigate={() => setIsMenuOpen(false)} />
    </div>
  );
  // The badge gives way when there are no forms to offer.
  const badge = !showFormsEmptyState && <CustomFormsNewBadge withTooltip tooltipPlacement="top-end" />;
  // Gets either `submenu` or `options`, never both.
  const formsEntry: ActionMenuOption = {
    key: "custom-forms",
    element: (
      <ListItem leftNode={<Icon source={AddTemplate} />} rightNode={badge}>
        Add form
      </ListItem>
    ),
    ...(showFormsEmptyState ? { submenu: emptyState } : { options: formOptions }),
  };
  const fileEntry: ActionMenuOption = {
    key: "attachment",
    element: <ListItem leftNode={<Icon source={Attachment} />}>Attach file</ListItem>,
    onClick: onAttachmentSelect,
  };

  return (
    <>
      <ActionMenu
        aria-label={label}
        placement="top-start"
        portal
        visible={isMenuOpen}
        onOpen={open}
        onClose={() => setIsMenuOpen(false)}
        options={withForms ? [formsEntry, fileEntry] : [fileEntry]}
        triggerRenderer={
          // biome-ignore lint/a11y/noStaticElementInteractions: it only prefetches for the button inside.
          <div ref={isPromoted ? setTrigger : undefined} onMouseEnter={prefetch} onFocus={prefetch}>
            <ToolbarIconButton
              icon={Add}
              ariaLabel={label}
              tooltipText={isHighlighted ? undefined : label}
              testSelector="message-box-plus-button"
              className={classNames(isHighlighted && styles["plus--highlighted"])}
            />
          </div>
        }
      />
      {isPromoted && trigger && (
        <ContentBoundary>
          <FormsOnboardingTooltip trigger={trigger} onTry={open} />
        </ContentBoundary>
      )}
    </>
  );
}
