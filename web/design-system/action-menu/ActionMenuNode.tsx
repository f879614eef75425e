import { FloatingTree, useFloatingParentNodeId } from "@floating-ui/react";
import { type HTMLProps, type ReactNode, useId, useLayoutEffect, useRef, useState } from "react";
import { classNames } from "../class-names";
import { HideTooltipsContext } from "../tooltip/hide-tooltips-context";
import styles from "./ActionMenu.module.css";
import { type ActionMenuContent, ActionMenuFloating, type ActionMenuNodeProps } from "./ActionMenuFloating";
import { type ChangeRequest, useActionMenuState } from "./use-action-menu-state";

interface ActionMenuNodeWithSource extends ActionMenuNodeProps {
  /** Takes the place of `options` and `children` once the menu is used. */
  source?: (render: (content: ActionMenuContent) => ReactNode) => ReactNode;
}

/** One menu of the tree that a menu forms with its submenus. Only its trigger is mounted until it is used. */
export function ActionMenuNode({ source, ...props }: ActionMenuNodeWithSource) {
  const { triggerRenderer, triggerClassName, submenu, isSubmenu = false, loading = false } = props;
  const isNested = useFloatingParentNodeId() !== null;
  const menuId = useId();
  const triggerRef = useRef<HTMLDivElement>(null);
  const state = useActionMenuState({ ...props, isSubmenu, loading });
  const { isOpen, requestChange } = state;
  // A submenu opens on hover, which its floating part detects.
  const [isUsed, setIsUsed] = useState(isSubmenu || isOpen);
  if (isOpen && !isUsed) setIsUsed(true);
  const [boundProps, bindTrigger] = useState<HTMLProps<HTMLDivElement>>();

  const onOpenChange: ChangeRequest = (target, event, reason) => {
    const isOff = triggerRef.current?.querySelector("button")?.matches(':disabled, [aria-disabled="true"]');
    if (!target || !isOff) requestChange(target, event, reason);
  };
  const triggerProps = boundProps ?? {
    onFocus: () => setIsUsed(true),
    onClick: ({ nativeEvent }) => onOpenChange(true, nativeEvent, "click"),
  };

  // The caller renders the trigger but doesn't know the open state, so set its ARIA attributes here.
  useLayoutEffect(() => {
    const control = triggerRef.current?.querySelector("button, a, [tabindex]");
    for (const [name, value] of Object.entries({ "aria-haspopup": "menu", "aria-expanded": String(isOpen) })) {
      // Even an unchanged value counts as a mutation.
      if (control?.getAttribute(name) !== value) control?.setAttribute(name, value);
    }
    if (isOpen && !submenu) control?.setAttribute("aria-controls", menuId);
    else control?.removeAttribute("aria-controls");
  });

  const renderFloating = (content?: ActionMenuContent) => (
    <ActionMenuFloating {...props} {...content} {...{ menuId, state, triggerRef, bindTrigger, onOpenChange }} />
  );
  const floating = isUsed && (source ? source(renderFloating) : renderFloating());
  return (
    <>
      <div {...triggerProps} ref={triggerRef} className={classNames(styles["action-menu-trigger"], triggerClassName)}>
        <HideTooltipsContext value={isOpen}>{triggerRenderer}</HideTooltipsContext>
      </div>
      {floating && !isNested ? <FloatingTree>{floating}</FloatingTree> : floating}
    </>
  );
}
