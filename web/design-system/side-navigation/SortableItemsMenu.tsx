import { useState } from "react";
import { Adjust } from "@/icons/lib/Adjust";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { Popover } from "../popover/Popover";
import { SortableDragAndDrop, type SortableItemsProps } from "../sortable-drag-and-drop/SortableDragAndDrop";
import styles from "./SortableItemsMenu.module.css";

/** Above the popover that the item is dragged in. */
const DRAGGED_LAYER = 2100;

interface SortableItemsMenuProps extends SortableItemsProps {
  /** The mouse is over the block that the menu belongs to. */
  isParentHover?: boolean;
}

export function SortableItemsMenu({ isParentHover = false, ...sorting }: SortableItemsMenuProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [isFocused, setIsFocused] = useState(false);

  function close() {
    setIsOpen(false);
    setIsFocused(false);
  }

  return (
    <Popover
      placement="bottom-end"
      className={styles.menu}
      portal
      returnFocus={false}
      isVisible={isOpen}
      onClose={close}
      ariaLabel="Item order"
      triggerRenderer={
        <Button
          kind="plain"
          size="2xs"
          icon={Adjust}
          aria-label="Customize item order"
          aria-expanded={isOpen}
          className={classNames(styles.trigger, (isParentHover || isFocused || isOpen) && styles["trigger--visible"])}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          onClick={(event) => {
            event.stopPropagation();
            setIsOpen(!isOpen);
          }}
        />
      }
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: only keeps clicks from the block that the menu belongs to */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: as above */}
      <div className={styles.list} onClick={(event) => event.stopPropagation()}>
        <SortableDragAndDrop {...sorting} dragOverlayClassName={styles.dragged} overlayZIndex={DRAGGED_LAYER} />
      </div>
    </Popover>
  );
}
