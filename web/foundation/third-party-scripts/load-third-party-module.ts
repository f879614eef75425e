/** Loads a program of another maker, which the configuration gives as the address of a module. */
export function loadThirdPartyModule<Module>(url: string): Promise<Module> {
  return import(/* @vite-ignore */ url);
}
