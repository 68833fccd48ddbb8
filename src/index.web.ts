// The build makes a part of the program of each: the first one runs while the browser still reads the second.
import './preparePage';
import './startPage';
