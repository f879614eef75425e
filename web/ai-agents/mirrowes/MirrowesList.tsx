/*
 * Chooses between an empty state and the table with its dialogs. The table and the dialogs get the
 * same array and don't call each other: they meet in the automations store.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Add } from "@/icons/lib/Add";
import { Bot } from "@/icons/lib/Bot";
import { useMirroweStories } from "@/services/mirrowe/stories.list";
import { MirroweModals } from "./MirroweModals";
import { MirrowesTable } from "./MirrowesTable";
import { NEW_MIRROWE_PATH } from "./mirrowe-paths";

export function MirrowesList() {
  // No loading or failed state is handled here, as the page puts a `ContentBoundary` around this
  // component.
  const stories = useMirroweStories();
  const navigate = useNavigate();
  // Deleting the last story leads here as well, which unmounts the dialogs together with the
  // table.
  if (stories.length === 0) {
    return (
      <EmptyState
        centered
        icon={<Icon source={Bot} color={DesignToken.ContentBasicWarning} />}
        title="No mirrowes found"
        description="You haven't created any mirrowes yet. Create your first one to assist your customers with AI-generated responses."
        actions={
          <Button kind="primary" icon={Add} onClick={() => navigate(NEW_MIRROWE_PATH)}>
            New mirrowe
          </Button>
        }
      />
    );
  }
  return (
    <>
      <MirrowesTable stories={stories} />
      <MirroweModals stories={stories} />
    </>
  );
}
