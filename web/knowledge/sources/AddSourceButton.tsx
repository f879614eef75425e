import { Button } from "@/design-system/button/Button";
import { Add } from "@/icons/lib/Add";
import { SOURCE_TYPE_TEXTS, type SourceTypeTab } from "./source-types";

/** Adds a source of the type that the current tab shows. */
export const AddSourceButton = ({ type, onClick }: { type: SourceTypeTab; onClick: () => void }) => (
  <Button kind="primary" size="sm" icon={Add} onClick={onClick}>
    {SOURCE_TYPE_TEXTS[type].addLabel}
  </Button>
);
