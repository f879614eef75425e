/*
 * Renders a settings page in an in-memory router, so that its link starts a real navigation, which
 * the modal blocks while the checkbox is ticked. Coming back from the team page mounts the
 * settings anew, with the checkbox ticked again.
 */
import { useState } from "react";
import { createMemoryRouter, Link, RouterProvider } from "react-router";
import { Checkbox } from "../checkbox/Checkbox";
import { CHANGES_WILL_BE_LOST, DiscardChangesModal } from "./DiscardChangesModal";

function Settings() {
  const [hasChanges, setHasChanges] = useState(true);
  return (
    <>
      <Checkbox checked={hasChanges} onChange={({ target }) => setHasChanges(target.checked)}>
        There are unsaved changes
      </Checkbox>
      <p>
        <Link to="/team">To the team</Link>
      </p>
      <DiscardChangesModal hasUnsavedChanges={hasChanges} description={CHANGES_WILL_BE_LOST} />
    </>
  );
}

const createRouter = () =>
  createMemoryRouter([
    { path: "/", element: <Settings /> },
    { path: "/team", element: <Link to="/">Back to the settings</Link> },
  ]);

export function OnTheWayOut() {
  // Passing the function itself makes React create the router once; a new one at each render would
  // start at "/" again.
  const [router] = useState(createRouter);
  return <RouterProvider router={router} />;
}
