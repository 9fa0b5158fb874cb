import { defineAddressElement } from './define';

// The entry of the build "addressSearch", for pages that are not the app.
void defineAddressElement();
