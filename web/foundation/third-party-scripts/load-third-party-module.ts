/** Imports a third-party module from a configured URL. */
export function loadThirdPartyModule<Module>(url: string): Promise<Module> {
  return import(/* @vite-ignore */ url);
}
