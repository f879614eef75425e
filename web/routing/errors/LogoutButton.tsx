/*
 * Renders a button that logs out by navigating to the sign-out route; it ends no session itself.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import type { ButtonKind } from "@/design-system/button/button.types";

export function LogoutButton({ kind = "plain", isVisible = true }: { kind?: ButtonKind; isVisible?: boolean }) {
  const navigate = useNavigate();
  // This comes after the hook because React needs the same hooks on every render.
  if (!isVisible) return null;
  return (
    <Button kind={kind} onClick={() => navigate("/auth/signout")}>
      Log out
    </Button>
  );
}
