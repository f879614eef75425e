/*
 * Assembles an always-open list from the picker's shared parts: the selection provider supplies
 * options, search and choice, the floating root supplies the highlight and its key handling, and
 * PickerListContent draws the result. The selection is controlled by the caller, who passes keys
 * in and hears of choices through onSelect. Remaining props, such as style, go to the outer div.
 */
import { FloatingTree } from "@floating-ui/react";
import { type ComponentPropsWithRef, useMemo } from "react";
import type { TooltipProps } from "../tooltip/tooltip.types";
import { PickerFloatingRoot } from "./PickerFloatingRoot";
import { PickerListContent, type PickerListContentProps } from "./PickerListContent";
import { PickerSelectionProvider } from "./PickerSelectionProvider";
import type { PickerOption, PickerSelectHandler } from "./picker.types";
import { usePickerFloatingContext } from "./picker-floating-context";

/**
 * The content's props are optional here because the component fills in defaults for the required
 * ones. The div's own onSelect is left out as it would clash with the picker's, and ref because
 * PanelBox sets it.
 */
interface PickerListPanelProps
  extends Partial<PickerListContentProps>,
    Omit<ComponentPropsWithRef<"div">, "onSelect" | "children" | "ref"> {
  options: PickerOption[];
  onSelect: PickerSelectHandler;
  selectedKeys?: readonly string[];
  maxListHeight?: number;
  clearSearchAfterSelect?: boolean;
  optionTooltipAllowedPlacements?: TooltipProps["allowedPlacements"];
}

/**
 * One shared array, so that the default keeps its identity and doesn't rerun the memo over
 * selectedKeys at each render.
 */
const NONE: readonly string[] = [];
const OFF = { enabled: false };

/** The list of a picker without its trigger, always open, for a submenu or side panel. */
export function PickerListPanel({
  options,
  onSelect,
  selectedKeys = NONE,
  mode = "single",
  showSearch = true,
  searchPlaceholder,
  showSelectedTags = mode === "multi",
  maxListHeight,
  clearSearchAfterSelect = true,
  autoFocusSearch = true,
  noResultsText,
  listAriaLabel,
  optionTooltipAllowedPlacements,
  ...box
}: PickerListPanelProps) {
  // Follows the order of selectedKeys, not of options, and drops keys that have no option: with
  // options a and b, the keys ["b", "x"] give [b].
  const selected = useMemo(() => {
    const byKey = new Map(options.map((option) => [option.key, option]));
    return selectedKeys.flatMap((key) => byKey.get(key) ?? []);
  }, [options, selectedKeys]);
  return (
    <FloatingTree>
      <PickerSelectionProvider
        options={options}
        selected={selected}
        onSelect={onSelect}
        clearSearchAfterSelection={clearSearchAfterSelect}
        shouldSelectOnlyOneItem={mode === "single"}
        optionTooltipAllowedPlacements={optionTooltipAllowedPlacements}
      >
        <PickerFloatingRoot isVisible useClickHookProps={OFF} useDismissHookProps={OFF} maxListHeight={maxListHeight}>
          <PanelBox {...box}>
            <PickerListContent
              {...{
                mode,
                showSearch,
                searchPlaceholder,
                autoFocusSearch,
                showSelectedTags,
                noResultsText,
                listAriaLabel,
              }}
            />
          </PanelBox>
        </PickerFloatingRoot>
      </PickerSelectionProvider>
    </FloatingTree>
  );
}

/**
 * A component of its own because the floating context can only be read below PickerFloatingRoot,
 * which PickerListPanel itself renders. The ref registers the div as the floating element.
 */
function PanelBox(props: ComponentPropsWithRef<"div">) {
  return <div {...props} ref={usePickerFloatingContext().refs.setFloating} />;
}
