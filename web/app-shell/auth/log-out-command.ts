import { AppPaths } from "@/foundation/paths/location-paths";
import { Logout } from "@/icons/lib/Logout";

/** How the profile menu and the command palette offer to log out. */
export const LOG_OUT = { name: "Log out", icon: Logout, to: AppPaths.signOut };
