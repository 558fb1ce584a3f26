/**
 * Fetches all the code of home at once, while the router would ask for it piece by piece. Nothing of
 * it runs before it is imported. tools/product/write-preloads.ts writes the links into index.html;
 * the development server has none.
 */
export function preloadHome(): void {
  const links = document.querySelector<HTMLTemplateElement>('#home-preloads');
  if (links) document.head.append(links.content);
}
