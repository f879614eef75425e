/*
 * Shows an earlier search phrase as a row that puts the phrase back into the search when chosen,
 * with a button that removes it.
 */
import { Button } from "@/design-system/button/Button";
import { Close } from "@/icons/lib/Close";
import { Time } from "@/icons/lib/Time";
import { useCommandPaletteStore } from "../command-palette-store";
import { CommandPaletteEntry } from "./CommandPaletteEntry";

export function RecentSearchItem({ phrase, onRemove }: { phrase: string; onRemove: () => void }) {
  return (
    <CommandPaletteEntry
      name={phrase}
      icon={Time}
      onClick={() => useCommandPaletteStore.getState().setSearchValue(phrase)}
      rightNode={
        <Button
          kind="plain"
          size="xs"
          icon={Close}
          aria-label={`Remove "${phrase}"`}
          onClick={(event) => {
            // The button sits inside the row, so without this its click would bubble up and run
            // the search being removed.
            event.stopPropagation();
            onRemove();
          }}
        />
      }
    />
  );
}
