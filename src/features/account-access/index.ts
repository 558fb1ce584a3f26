export { TermsOfUseComponent } from './terms-of-use/terms-of-use';
