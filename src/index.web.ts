// The build creates a bundle for each of these. The first one runs while the browser is still loading the second.
import './preparePage';
import './startPage';
