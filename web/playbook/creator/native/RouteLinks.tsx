/*
 * Renders a row of buttons that navigate between the screens of the workflow in the URL. Each one
 * keeps the query and hands on location state, which is what later lets a dialog close by going
 * back.
 */
import { useLocation, useNavigate, useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { stripBasename } from "@/foundation/links/strip-basename";
import { keepWorkflowSeed, withCreatorReturn } from "@/foundation/paths/creator-location-state";
import { creatorPath } from "@/foundation/paths/creator-paths";
import styles from "./native-creator.module.css";

export interface RouteLink {
  label: string;
  /** Below the workflow. */
  path: string;
  /** Closing the screen leads back. */
  modal?: boolean;
}

interface RouteLinksProps {
  /**
   * Names the navigation for assistive technology.
   */
  label: string;
  links: readonly RouteLink[];
}

/** Leads to the creator's other screens. */
export function RouteLinks({ label, links }: RouteLinksProps) {
  const { id = "new" } = useParams();
  const { pathname, search, state } = useLocation();
  const navigate = useNavigate();
  return (
    <nav aria-label={label} className={styles.links}>
      {links.map(({ label: text, path, modal = false }) => {
        const target = creatorPath(id, path);
        // The basename has to go first, because the target is built without it.
        const isCurrent = stripBasename(pathname) === target;
        return (
          <Button
            key={path}
            size="sm"
            kind={isCurrent ? "primary" : "secondary"}
            aria-pressed={isCurrent}
            onClick={() => {
              // Navigating again would add a second history entry for the same screen, and going
              // back would seem to do nothing.
              if (isCurrent) return;
              // Both start from the current state; only a dialog's entry is prepared for the
              // return on closing.
              const nextState = modal ? withCreatorReturn(state) : keepWorkflowSeed(state);
              void navigate({ pathname: target, search }, { state: nextState });
            }}
          >
            {text}
          </Button>
        );
      })}
    </nav>
  );
}
