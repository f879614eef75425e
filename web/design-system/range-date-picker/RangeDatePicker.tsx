import { type ReactNode, useState } from "react";
import { Popover } from "../popover/Popover";
import { RangeDatePickerPanel, type RangeDatePickerPanelProps } from "./RangeDatePickerPanel";
import { RangeDatePickerTrigger } from "./RangeDatePickerTrigger";

interface RangeDatePickerProps extends RangeDatePickerPanelProps {
  /** Controls the popover's open state. */
  isOpen?: boolean;
  onClose?: () => void;
  /** Opens the picker in a popover. */
  customTrigger?: ReactNode;
}

/** Renders inline, or in a popover when there is a trigger or the parent controls `isOpen`. */
export function RangeDatePicker({ isOpen, onClose, customTrigger, onRangeSelect, ...panel }: RangeDatePickerProps) {
  const [isOpenByItself, setIsOpenByItself] = useState(false);
  if (isOpen === undefined && customTrigger === undefined)
    return <RangeDatePickerPanel {...panel} onRangeSelect={onRangeSelect} />;

  const close = () => {
    setIsOpenByItself(false);
    onClose?.();
  };
  return (
    <Popover
      portal
      ariaLabel="Date range"
      isVisible={isOpen ?? isOpenByItself}
      onOpen={() => setIsOpenByItself(true)}
      onClose={close}
      triggerRenderer={customTrigger !== undefined && <RangeDatePickerTrigger>{customTrigger}</RangeDatePickerTrigger>}
    >
      <RangeDatePickerPanel
        {...panel}
        onRangeSelect={(range, presetId) => {
          onRangeSelect(range, presetId);
          close();
        }}
      />
    </Popover>
  );
}
