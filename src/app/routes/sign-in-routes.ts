import type { Routes } from '@angular/router';

/** The pages of visitors, and of owners who follow a link. The login page stands with the first routes. */
const routes: Routes = [];
export default routes;
