import { type ReactNode, useState } from "react";
import { Popover } from "../popover/Popover";
import { RangeDatePickerPanel, type RangeDatePickerPanelProps } from "./RangeDatePickerPanel";
import { RangeDatePickerTrigger } from "./RangeDatePickerTrigger";

interface RangeDatePickerProps extends RangeDatePickerPanelProps {
  /** Takes control of the popover: it shows exactly while this is true. */
  isOpen?: boolean;
  onClose?: () => void;
  /** Opens the picker in a popover. */
  customTrigger?: ReactNode;
}

/** Stands in the page itself, or in a popover when there is a trigger or an owner that opens it. */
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
      enableHeightCalculation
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
