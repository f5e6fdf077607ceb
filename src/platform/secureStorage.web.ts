// Browsers offer a page nothing safer than its own local storage.
export {
  getItem as getSecureItem,
  setItem as setSecureItem,
  removeItem as removeSecureItem,
} from './storage';
